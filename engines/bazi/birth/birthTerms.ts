import { TERM_NAMES } from "#engines/calendarNames.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import { minuteOf, termMinute, timeOfMinute } from "./beijingMinutes.ts";
import { middleOfMonth, monthOf, yearOfMonth } from "./solarMonths.ts";

/** A solar term, with the minute in Beijing that calendars print. */
export interface Term {
  readonly name: string;
  readonly time: WallTime;
}

/** Terms count on from year to year: 24 × year + 3 is its 立春. */
export const termAt = (term: number): Term => ({
  name: TERM_NAMES[modulo(term, 24)] as string,
  time: timeOfMinute(termMinute(term)),
});

/** The solar terms around a moment in Beijing: those of its month with the one that ends it, and those of its year. */
export function birthTerms(season: WallTime) {
  const month = monthOf(minuteOf(season));
  const opening = 2 * month + 3;
  const spring = 24 * yearOfMonth(month) + 3;
  const isPastMiddle = minuteOf(season) >= middleOfMonth(month);
  return {
    /** Whole minutes since the month began. */
    since: minuteOf(season) - termMinute(opening),
    ofMonth: [termAt(opening), termAt(opening + 1), termAt(opening + 2)] as const,
    /** The last one before the moment and the first one after it. */
    around: [termAt(opening + (isPastMiddle ? 1 : 0)), termAt(opening + (isPastMiddle ? 2 : 1))] as const,
    /** From 立春 on, and how many of them were over. */
    passed: opening - spring + (isPastMiddle ? 2 : 1),
    ofYear: Array.from({ length: 24 }, (_, i) => termAt(spring + i)),
  };
}
