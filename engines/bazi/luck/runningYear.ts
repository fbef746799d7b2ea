import { minuteAt } from "../birth/beijingMinutes.ts";
import { monthOf, yearOfMonth } from "../birth/solarMonths.ts";

/** The flowing year of a moment in milliseconds since 1970. It begins with the day of 立春, whatever the hour. */
export function runningYear(now: number): number {
  const minute = minuteAt(now);
  const lastOfDay = Math.floor(minute / 1440) * 1440 + 1439;
  return yearOfMonth(monthOf(lastOfDay));
}
