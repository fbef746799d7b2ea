/**
 * Draws scores as bars on a common line: those above zero rise from it, the others hang below, and
 * the names stand in a row at the bottom. Heights are measured against `most`, which the caller
 * hands in, so that several drawings can share one scale. The spoken label gives rounded scores,
 * while the bars use the exact ones.
 */
export interface Bar {
  readonly name: string;
  readonly score: number;
  readonly isMarked?: boolean;
}

interface Parts {
  title: string;
  bars: readonly Bar[];
  /** The greatest score up or down of all drawings that are to be compared. */
  most: number;
  unit?: string;
}

const WIDTH = 320;
const REACH = 26;

/** Scores above and below a line, one bar each. */
export function Bars({ title, bars, most, unit = "分" }: Parts) {
  // Ten bars get slots of 32 and the full width of 14; forty get slots of 8 and bars of 4.8.
  const step = WIDTH / bars.length;
  const width = Math.min(14, 0.6 * step);
  // At least 1 below the line of the fraction, so that scores of nothing but zero do not divide by
  // zero.
  const heightOf = (score: number) => (REACH * Math.abs(score)) / Math.max(1, most);
  const middle = REACH + 12;
  return (
    <svg viewBox={`0 0 ${WIDTH} ${2 * REACH + 32}`} role="img" aria-label={inWords(title, bars, unit)}>
      <line className="axis" x1="0" x2={WIDTH} y1={middle} y2={middle} />
      {bars.map(({ name, score, isMarked }, place) => {
        // A zero still shows, as a sliver under the line.
        const height = Math.max(1.5, heightOf(score));
        const centre = (place + 0.5) * step;
        return (
          <g key={name} className={isMarked ? "marked" : undefined}>
            <rect
              className="bar"
              x={centre - width / 2}
              y={score > 0 ? middle - height : middle}
              width={width}
              height={height}
              rx="1.5"
            />
            <text x={centre} y={2 * REACH + 28} textAnchor="middle" fontSize="10">
              {name}
            </text>
          </g>
        );
      })}
    </svg>
  );
}

const inWords = (title: string, bars: readonly Bar[], unit: string) =>
  `${title}：${bars.map(({ name, score }) => `${name}，${Math.round(score)}${unit}`).join("；")}`;
