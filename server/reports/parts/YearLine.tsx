/*
 * Sets dated marks on a line by counting days, so that their distances follow the calendar. A
 * second line covers the stretch from the first mark to the last, which is why the marks have to
 * come in the order of time. Names and dates change sides from mark to mark to keep neighbours
 * apart.
 */
import { toDayNumber } from "#engines/civilCalendar/index.ts";

export interface Mark {
  readonly name: string;
  readonly month: number;
  readonly day: number;
  /** 1 in the year after. */
  readonly later?: 0 | 1;
  readonly isMarked?: boolean;
}

const [WIDTH, EDGE, MIDDLE] = [320, 22, 34];

/** The days of a year on a line. Their names stand above and below in turn. */
export function YearLine({ year, marks }: { year: number; marks: readonly Mark[] }) {
  const first = toDayNumber(year, 1, 1);
  // Reaches to 1 March of the next year, so that marks with `later` in January or February still
  // fit: for 2027 that is 365 + 31 + 29, or 425 days.
  const length = toDayNumber(year + 1, 3, 1) - first;
  const placeOf = ({ month, day, later = 0 }: Mark) =>
    EDGE + ((toDayNumber(year + later, month, day) - first) / length) * (WIDTH - 2 * EDGE);
  // At least one mark is needed: with none both would be undefined, and `placeOf` would throw.
  const [from, to] = [marks[0], marks.at(-1)] as [Mark, Mark];
  const label = marks
    .map(({ name, month, day, later }) => `${name}${later ? "次年" : ""}${month}月${day}日`)
    .join("，");
  return (
    <svg viewBox={`0 0 ${WIDTH} 72`} role="img" aria-label={label}>
      <line className="axis" x1="0" x2={WIDTH} y1={MIDDLE} y2={MIDDLE} />
      <line className="line" x1={placeOf(from)} x2={placeOf(to)} y1={MIDDLE} y2={MIDDLE} />
      {marks.map((mark, place) => {
        const isAbove = place % 2 === 0;
        // The same name may stand in both years, so `later` is part of the key.
        return (
          <g key={mark.name + mark.later} className={mark.isMarked ? "marked" : undefined}>
            <circle className="dot" cx={placeOf(mark)} cy={MIDDLE} r="4" />
            <text x={placeOf(mark)} y={isAbove ? 22 : 53} textAnchor="middle" fontSize="12">
              {mark.name}
            </text>
            <text className="faint" x={placeOf(mark)} y={isAbove ? 9 : 66} textAnchor="middle" fontSize="9.5">
              {mark.month}月{mark.day}日
            </text>
          </g>
        );
      })}
    </svg>
  );
}
