import { isDroppedDay, lastDayOfMonth } from "#engines/civilCalendar/index.ts";

interface SolarDate {
  year: number;
  month: number;
  day: number;
}

/** Which days the months of the civil calendar have: 4 October 1582 is followed by the 15th. */
export const GregorianCalendarUtil = {
  /** The number of the last day of a month. */
  daysInMonth: lastDayOfMonth,

  validDaysInMonth: (year: number, month: number): number[] =>
    Array.from({ length: lastDayOfMonth(year, month) }, (_, place) => place + 1).filter(
      (day) => !isDroppedDay(year, month, day),
    ),

  /** A date, or the next one that exists. */
  normalize: <Date extends SolarDate>(date: Date): Date =>
    isDroppedDay(date.year, date.month, date.day) ? { ...date, day: 15 } : date,
};
