/*
 * Turns scores into one smooth path with a filled area under it, a dot on each point and the names
 * along the bottom. Points are spread evenly and scaled between the lowest and highest score of
 * this drawing alone, so heights of two curves cannot be compared.
 */
import type { Bar } from "./Bars.tsx";

interface Parts {
  title: string;
  points: readonly Bar[];
}

const [WIDTH, HEIGHT, EDGE, TOP] = [320, 120, 14, 14];

/** Scores as a line that rises and falls. What is marked carries its name above the point. */
export function Curve({ title, points }: Parts) {
  const scores = points.map(({ score }) => score);
  const [lowest, highest] = [Math.min(...scores), Math.max(...scores)];
  // The highest score lies at y 14 and the lowest, if at least 1 below it, at 106. The two
  // `Math.max` keep the divisors from zero: a single point stands at the left edge, and equal
  // scores all lie at the top.
  const places = points.map(({ score }, place) => ({
    x: EDGE + (place * (WIDTH - 2 * EDGE)) / Math.max(1, points.length - 1),
    y: TOP + ((highest - score) / Math.max(1, highest - lowest)) * (HEIGHT - 2 * TOP),
  }));
  // Level where it meets a point, so that it never rises above the highest one.
  const line = places
    .map(({ x, y }, place) => {
      const before = places[place - 1];
      if (!before) return `M${round(x)} ${round(y)}`;
      // Both control points share this x, each at the height of its own end: from 14, 106 to 60,
      // 14 the piece is `C37 106 37 14 60 14`.
      const middle = round((before.x + x) / 2);
      return `C${middle} ${round(before.y)} ${middle} ${round(y)} ${round(x)} ${round(y)}`;
    })
    .join("");
  const label = `${title}：${points.map(({ name, score }) => `${name}，${score}分`).join("；")}`;
  return (
    <svg viewBox={`0 0 ${WIDTH} ${HEIGHT + 18}`} role="img" aria-label={label}>
      <path className="wash" d={`${line}L${WIDTH - EDGE} ${HEIGHT}L${EDGE} ${HEIGHT}Z`} />
      <path className="line" d={line} />
      {points.map(({ name, isMarked }, place) => {
        const { x, y } = places[place] as (typeof places)[number];
        return (
          <g key={name} className={isMarked ? "marked" : undefined}>
            <circle className="dot" cx={round(x)} cy={round(y)} r={isMarked ? 4.5 : 2} />
            <text x={round(x)} y={HEIGHT + 14} textAnchor="middle" fontSize="10.5">
              {name}
            </text>
          </g>
        );
      })}
    </svg>
  );
}

const round = (value: number) => Math.round(value * 10) / 10;
