import { monthOf, yearOfMonth } from "./solarMonths.ts";

/** Minutes from the beginning of 1970 in Greenwich to that of 2000 in Beijing. */
const START = 10_957 * 1440 - 480;

/** The flowing year of a moment in milliseconds since 1970. It begins with the day of 立春, whatever the hour. */
export function runningYear(now: number): number {
  const minute = Math.floor(now / 60_000) - START;
  const lastOfDay = Math.floor(minute / 1440) * 1440 + 1439;
  return yearOfMonth(monthOf(lastOfDay));
}
