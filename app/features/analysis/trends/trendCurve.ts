interface Scored {
  readonly score: number;
}

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Between neighbouring years. */
export const SPACING = 50;
/** From the edge of the drawing to its first year, and below it to the last. */
const EDGE = 20;
/** Where the scores are drawn, from top to bottom. */
export const TOP = 10;
export const BOTTOM = 170;
/** Free above the best and below the worst score. */
const AIR = 20;
/** How far the curve leans on the neighbours of a point. */
const TENSION = 0.3;

/** The largest score, good or bad; where all are 0, any. */
const largest = (data: readonly Scored[]) => Math.max(...data.map(({ score }) => Math.abs(score))) || 80;

function heightIn(data: readonly Scored[]) {
  const range = largest(data) + AIR;
  return (score: number) => (TOP + BOTTOM) / 2 - (((BOTTOM - TOP) / 2) * score) / range;
}

export const widthOf = (data: readonly Scored[]): number => SPACING * (data.length - 1) + 2 * EDGE;

export function pointsOf(data: readonly Scored[]): Point[] {
  const height = heightIn(data);
  return data.map(({ score }, i) => ({ x: EDGE + SPACING * i, y: height(score) }));
}

/** The heights of the five grades, from 极好 to 极差. */
export function gradesOf(data: readonly Scored[]): number[] {
  const height = heightIn(data);
  return [1, 0.5, 0, -0.5, -1].map((part) => height(part * largest(data)));
}

/** A smooth line through all points, as the path of an SVG. */
export function curveThrough(points: readonly Point[]): string {
  const curves = points.slice(1).map((to, i) => {
    const from = points[i] ?? to;
    const before = points[i - 1] ?? from;
    const after = points[i + 2] ?? to;
    return `C${place(from, to, before)} ${place(to, from, after)} ${to.x} ${to.y}`;
  });
  return `M${points[0]?.x} ${points[0]?.y}${curves.join("")}`;
}

/** The control point at an end: in the direction from the point beyond it to the one at the other end. */
const place = (end: Point, other: Point, beyond: Point) =>
  `${end.x + (other.x - beyond.x) * TENSION} ${end.y + (other.y - beyond.y) * TENSION}`;
