import type { Point } from "#app/widgets/drawing/geometry.ts";

/** So many points a curve has at most. */
const MOST = 10;
/** The room above a score of 100. */
export const TOP = 8;

/** More scores than points become means of as many days, the last of the rest. What is no number is left out. */
export function plotScores(texts: readonly string[]): number[] {
  const scores = texts
    .filter((text) => text.trim())
    .map(Number)
    .filter(Number.isFinite);
  if (scores.length <= MOST) return scores;
  const start = (place: number) => Math.floor((place * scores.length) / MOST);
  return Array.from({ length: MOST }, (_, place) => {
    const days = scores.slice(start(place), start(place + 1));
    return days.reduce((sum, score) => sum + score, 0) / days.length;
  });
}

/** From the left edge to the right one, 0 on the ground. */
export function pointsOf(texts: readonly string[], { width, height }: { width: number; height: number }): Point[] {
  const scores = plotScores(texts);
  return scores.map((score, place) => ({
    x: scores.length > 1 ? (width * place) / (scores.length - 1) : width / 2,
    y: TOP + (height - TOP) * (1 - Math.min(100, Math.max(0, score)) / 100),
  }));
}
