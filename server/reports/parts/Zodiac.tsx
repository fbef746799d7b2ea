/*
 * Sets the twelve branches round a circle like the hours of a clock, the first at the top, and
 * joins two of them with a line whose style depends on `isMet`. `placeOf` serves both the line and
 * the animals, so the line ends at their centres.
 */
import { EarthBranch } from "#engines/kairal/index.ts";

const [MIDDLE, RADIUS] = [110, 88];

/** The twelve animals as they follow each other, with that of a birth and that of a year. */
export function Zodiac({ own, year, isMet }: { own: EarthBranch; year: EarthBranch; isMet: boolean }) {
  const animals = EarthBranch.names.map((name) => EarthBranch.fromName(name));
  const placeOf = ({ index }: EarthBranch) => {
    // Index 3 gives π/2 and so the point 198, 110, straight right of the middle.
    const angle = (index * Math.PI) / 6;
    return { x: round(MIDDLE + RADIUS * Math.sin(angle)), y: round(MIDDLE - RADIUS * Math.cos(angle)) };
  };
  const [from, to] = [placeOf(own), placeOf(year)];
  return (
    <svg
      className="round"
      viewBox={`0 0 ${2 * MIDDLE} ${2 * MIDDLE}`}
      role="img"
      aria-label={`生年属${own.getZodiac()}，流年属${year.getZodiac()}`}
    >
      <circle className="axis" cx={MIDDLE} cy={MIDDLE} r={RADIUS} />
      <line className={isMet ? "line" : "dashed"} x1={from.x} y1={from.y} x2={to.x} y2={to.y} />
      {animals.map((branch) => {
        const { x, y } = placeOf(branch);
        // The year is asked first: where both branches are the same, the animal takes the role of
        // the year and the line has no length.
        const role = branch.equals(year) ? "year" : branch.equals(own) ? "own" : "";
        return (
          <g key={branch.getName()} className={`animal ${role}`}>
            <circle cx={x} cy={y} r="15" />
            <text x={x} y={y + 5} textAnchor="middle" fontSize="14">
              {branch.getZodiac().getName()}
            </text>
          </g>
        );
      })}
    </svg>
  );
}

/**
 * One decimal is enough for the drawing: 186.21 becomes 186.2.
 */
const round = (value: number) => Math.round(value * 10) / 10;
