/**
 * Draws each share as a full circle of which only one dash is visible, as long as the share and
 * turned to where the shares before it end. Names stand outside the ring and the child text in its
 * middle. The ratios should add up to about 100, as nothing here scales them.
 */
interface Share {
  readonly name: string;
  /** In percent. */
  readonly ratio: number;
  readonly isMarked: boolean;
}

const [MIDDLE, RADIUS] = [120, 76];
/**
 * The length of the whole circle, about 477.5. It also serves as the gap after each dash, so that
 * no second dash appears.
 */
const ROUND = 2 * Math.PI * RADIUS;

/** Shares of a whole as a ring, each named beside its part. */
export function Ring({ title, shares, children }: { title: string; shares: readonly Share[]; children: string }) {
  // The percent that come before each share: 40, 35 and 25 start at 0, 40 and 75.
  const starts = shares.map((_, place) => shares.slice(0, place).reduce((sum, { ratio }) => sum + ratio, 0));
  return (
    <svg
      className="round"
      viewBox={`0 0 ${2 * MIDDLE} ${2 * MIDDLE}`}
      role="img"
      aria-label={`${title}：${shares.map(({ name, ratio }) => `${name}${Math.round(ratio)}%`).join("，")}`}
    >
      {shares.map(({ name, ratio, isMarked }, place) => {
        const start = starts[place] ?? 0;
        // The middle of the arc, where the name goes: start 40 and ratio 35 give 57.5%, or 207°
        // clockwise from the top. The arc itself is turned by 90° less than its start, because the
        // stroke of a circle begins at the right.
        const angle = ((start + ratio / 2) / 100) * 2 * Math.PI;
        const [x, y] = [MIDDLE + 108 * Math.sin(angle), MIDDLE - 108 * Math.cos(angle)].map(Math.round);
        // A hair's breadth of paper between two parts.
        const length = Math.max(1, (ratio / 100) * ROUND - 2);
        // Below 4% the arc stays without a name, which is then found only in the spoken label.
        return (
          <g key={name} className={isMarked ? "marked" : undefined}>
            <circle
              className={`arc shade${place}`}
              cx={MIDDLE}
              cy={MIDDLE}
              r={RADIUS}
              strokeDasharray={`${length.toFixed(1)} ${ROUND.toFixed(1)}`}
              transform={`rotate(${(start * 3.6 - 90).toFixed(1)} ${MIDDLE} ${MIDDLE})`}
            />
            {ratio >= 4 && (
              <text x={x} y={(y ?? 0) + 1} textAnchor="middle" fontSize="13">
                {name}
                <tspan className="faint" x={x} dy="12" fontSize="9.5">
                  {Math.round(ratio)}%
                </tspan>
              </text>
            )}
          </g>
        );
      })}
      <text x={MIDDLE} y={MIDDLE + 11} textAnchor="middle" fontSize="32">
        {children}
      </text>
    </svg>
  );
}
