import { SolarUtil } from "#engines/lunar_calendar/index.ts";

interface SolarDate {
  year: number;
  month: number;
  day: number;
}

/** Which days the months of the civil calendar have: 4 October 1582 is followed by the 15th. */
export const GregorianCalendarUtil = {
  /** The number of the last day of a month. */
  daysInMonth: (year: number, month: number): number =>
    SolarUtil.isReformMonth(year, month) ? 31 : SolarUtil.getDaysOfMonth(year, month),

  validDaysInMonth: (year: number, month: number): number[] =>
    Array.from({ length: GregorianCalendarUtil.daysInMonth(year, month) }, (_, place) => place + 1).filter(
      (day) => !SolarUtil.isDroppedDay(year, month, day),
    ),

  /** A date, or the next one that exists. */
  normalize: <Date extends SolarDate>(date: Date): Date =>
    SolarUtil.isDroppedDay(date.year, date.month, date.day) ? { ...date, day: 15 } : date,
};
