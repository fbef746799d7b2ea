/** From north on, clockwise. */
const SIDES = ["北", "东北", "东", "东南", "南", "西南", "西", "西北"];
const [MIDDLE, RADIUS] = [130, 84];

interface Good {
  readonly name: string;
  readonly side: string;
}

/** The eight sides, with those that are good for somebody. The first one is the best. */
export const Compass = ({ good }: { good: readonly Good[] }) => (
  <svg
    className="round"
    viewBox={`0 0 ${2 * MIDDLE} ${2 * MIDDLE}`}
    role="img"
    aria-label={good.map(({ name, side }) => `${side}：${name}`).join("，")}
  >
    <circle className="axis" cx={MIDDLE} cy={MIDDLE} r={RADIUS} />
    <circle className="axis" cx={MIDDLE} cy={MIDDLE} r="30" />
    {SIDES.map((side, place) => {
      // An eighth of a turn for each side, clockwise from the top: 东 has place 2, so the angle is
      // π/2 and `at(84)` gives 214 and 130, straight right of the middle.
      const angle = (place * Math.PI) / 4;
      // The cosine is taken away because y grows downwards in SVG; added, it would put north at
      // the bottom.
      const at = (radius: number) =>
        [MIDDLE + radius * Math.sin(angle), MIDDLE - radius * Math.cos(angle)].map((value) => Math.round(value));
      // Names stand at 112, outside the circle of 84, and the spokes run from the inner circle of
      // 30 to the outer one.
      const [x, y] = at(112) as [number, number];
      const [fromX, fromY] = at(30);
      const [toX, toY] = at(RADIUS);
      const found = good.find((each) => each.side === side);
      // Marks the best side by comparing with the first entry itself. The check of `found` comes
      // first because with an empty `good` both would be undefined, and all sides would be marked.
      return (
        <g key={side} className={found && found === good[0] ? "marked" : undefined}>
          <line className={found ? "line" : "dashed"} x1={fromX} y1={fromY} x2={toX} y2={toY} />
          {found && <circle className="dot" cx={toX} cy={toY} r="5" />}
          <text
            className={found ? undefined : "faint"}
            x={x}
            y={found ? y - 1 : y + 5}
            textAnchor="middle"
            fontSize="13"
          >
            {side}
          </text>
          {found && (
            <text className="faint" x={x} y={y + 13} textAnchor="middle" fontSize="10.5">
              {found.name}
            </text>
          )}
        </g>
      );
    })}
  </svg>
);
