import { termMoment } from "#engines/astronomy/index.ts";
import { J2000, toDayNumber } from "#engines/civilCalendar/index.ts";
import { later, type WallTime } from "#engines/localTime/index.ts";
import { remembered } from "#engines/remembered.ts";

/** Moments in Beijing as whole minutes since the beginning of the year 2000, which can be compared and subtracted. */

const DAY = 1440;
/** Minutes from the beginning of 1970 in Greenwich to that of 2000 in Beijing. */
const SINCE_1970 = 10_957 * DAY - 480;
const START: WallTime = { year: 2000, month: 1, day: 1, hour: 0, minute: 0, second: 0 };

export const minuteOf = ({ year, month, day, hour, minute }: WallTime): number =>
  (toDayNumber(year, month, day) - J2000) * DAY + hour * 60 + minute;

export const timeOfMinute = (minute: number): WallTime => later(START, minute * 60_000);

/** The minute of a moment in milliseconds since 1970. */
export const minuteAt = (now: number): number => Math.floor(now / 60_000) - SINCE_1970;

/** A solar term as calendars print it. Terms count on from year to year: 24 × year + 3 is its 立春. */
export const termMinute: (term: number) => number = remembered((term) => Math.round((termMoment(term) + 0.5) * DAY));
