/**
 * Draws a line with five ticks from 弱 to 强 and a named dot where the value falls. Dot and ticks
 * both map 0 to 100 onto x 10 to 310, so the two formulas have to change together.
 */
const [WIDTH, MIDDLE] = [320, 34];

/** A place between weak and strong, in percent. */
export const Scale = ({ value, name }: { value: number; name: string }) => {
  // Values beyond the ends stop there: 75 lands at 235, 120 at 310. The spoken label keeps the
  // value as it came, only rounded.
  const x = 10 + (Math.min(100, Math.max(0, value)) / 100) * (WIDTH - 20);
  return (
    <svg viewBox={`0 0 ${WIDTH} 60`} role="img" aria-label={`${name}，${Math.round(value)}分`}>
      <line className="axis" x1="10" x2={WIDTH - 10} y1={MIDDLE} y2={MIDDLE} />
      {[0, 25, 50, 75, 100].map((mark) => {
        const at = 10 + (mark / 100) * (WIDTH - 20);
        return <line key={mark} className="axis" x1={at} x2={at} y1={MIDDLE - 4} y2={MIDDLE + 4} />;
      })}
      <text className="faint" x="10" y="56" fontSize="11">
        弱
      </text>
      <text className="faint" x={WIDTH / 2} y="56" textAnchor="middle" fontSize="11">
        均衡
      </text>
      <text className="faint" x={WIDTH - 10} y="56" textAnchor="end" fontSize="11">
        强
      </text>
      <g className="marked">
        <circle className="dot" cx={x} cy={MIDDLE} r="6" />
        <text x={Math.min(WIDTH - 14, Math.max(14, x))} y="18" textAnchor="middle" fontSize="14">
          {name}
        </text>
      </g>
    </svg>
  );
};
