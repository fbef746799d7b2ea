import { J2000 } from "#engines/civilCalendar/index.ts";
import { SolarDay } from "#engines/kairal/index.ts";
import { isDisplayableDate, weekStart } from "./calendarPages.ts";

const daysBetween = (first: number, next: number) =>
  Array.from({ length: next - first }, (_, i) => first + i).filter(isDisplayableDate);

/** The days of a day's week, from Sunday on. */
export const weekAround = (day: number) => daysBetween(weekStart(day), weekStart(day) + 7);

/** The days that share the pillar of a day's month: from the date of its solar term to the eve of the next one. */
export function solarMonthAround(day: number) {
  const term = SolarDay.fromDayNumber(day).getTerm();
  const opening = term.index % 2 === 1 ? term : term.next(-1);
  return daysBetween(J2000 + opening.cursoryJulianDay, J2000 + opening.next(2).cursoryJulianDay);
}
