import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { modulo } from "#engines/modulo.ts";

// A day is its running number of the civil calendar, so that weeks, pages and distances are whole numbers.

const FIRST_DAY = toDayNumber(1, 1, 1);
const LAST_SUPPORTED_DAY = toDayNumber(2099, 12, 31);

/** Whether the calendar has a day. Its last page looks into a month that cannot be chosen. */
export const isDisplayableDate = (day: number) => day >= FIRST_DAY;

/** Whether a day can be chosen. */
export const isSupportedDate = (day: number) => day >= FIRST_DAY && day <= LAST_SUPPORTED_DAY;

/** The Sunday of a day's week. */
export const weekStart = (day: number) => day - modulo(day + 1, 7);

/** The weeks since the one in which the calendar begins. */
export const weekOf = (day: number) => (weekStart(day) - weekStart(FIRST_DAY)) / 7;

/** A day of a week that the calendar has. */
export const dayOfWeek = (week: number) => Math.max(FIRST_DAY, weekStart(FIRST_DAY) + 7 * week);

/** The 42 days of the page that shows a day's month, from a Sunday on. */
export function monthGrid(day: number): number[] {
  const [year, month] = fromDayNumber(day);
  const first = weekStart(toDayNumber(year, month, 1));
  return Array.from({ length: 42 }, (_, i) => first + i);
}

/** The months since January of the year 1, which is 0. */
export function monthOf(day: number): number {
  const [year, month] = fromDayNumber(day);
  return (year - 1) * 12 + month - 1;
}

export const firstDayOf = (month: number) => toDayNumber(Math.floor(month / 12) + 1, modulo(month, 12) + 1, 1);

/** The last pages of the calendar, by months and by weeks. */
export const LAST_MONTH = monthOf(LAST_SUPPORTED_DAY);
export const LAST_WEEK = weekOf(LAST_SUPPORTED_DAY);
