/*
 * Counts days on a civil calendar with a gap in it. Both ends of a span are checked with
 * refuseDroppedDay before their day numbers are subtracted, and a day's position in its year is
 * such a span from 1 January, plus one.
 */
import { daysOfMonth, isDroppedDay, isLeapYear, toDayNumber } from "#engines/civilCalendar/index.ts";

function getDaysOfYear(year: number): number {
  // A common year less the ten days dropped in the calendar reform.
  if (year === 1582) return 355;
  return isLeapYear(year) ? 366 : 365;
}

/** The day's position in its year, from 1 on. */
function getDaysInYear(year: number, month: number, day: number): number {
  return getDaysBetween(year, 1, 1, year, month, day) + 1;
}

function getDaysBetween(
  fromYear: number,
  fromMonth: number,
  fromDay: number,
  toYear: number,
  toMonth: number,
  toDay: number,
): number {
  refuseDroppedDay(fromYear, fromMonth, fromDay);
  refuseDroppedDay(toYear, toMonth, toDay);
  return toDayNumber(toYear, toMonth, toDay) - toDayNumber(fromYear, fromMonth, fromDay);
}

export function refuseDroppedDay(year: number, month: number, day: number) {
  if (isDroppedDay(year, month, day)) throw new RangeError(`wrong solar year ${year} month ${month} day ${day}`);
}

export const SolarUtil = { getDaysOfMonth: daysOfMonth, getDaysOfYear, getDaysInYear, getDaysBetween };
