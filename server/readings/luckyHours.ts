import { minuteAt, timeOfMinute } from "#engines/bazi/index.ts";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { buildSnapshot } from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { bestHour } from "../energy/bestHour.ts";
import { dayAt } from "./moments.ts";
import type { Person } from "./Person.ts";

/** The lucky double hours of a day that are not over, as its page in the almanac shows them: 0 is 子时. */
export function luckyHours(asked: number, now: number): readonly number[] {
  const [year, month, day] = fromDayNumber(asked);
  const { hourFortunes } = buildSnapshot({ year, month, day, hour: 12, minute: 0, second: 0 });
  const present = asked === dayAt(now) ? timeOfMinute(minuteAt(now)).hour : 0;
  return hourFortunes.flatMap(({ isLucky }, hour) => (isLucky && 2 * hour + 1 > present ? [hour] : []));
}

/** From 9 to 17 o'clock. */
const isOfficeOpen = (hour: number) => hour >= 5 && hour <= 8;

/** The lucky hour for what a day was chosen for, which mostly needs others to be at work: 首选申时（15点至17点） */
export function hourFor(day: number, { self }: Person, now: number): string {
  const hours = day < dayAt(now) ? [] : luckyHours(day, now).filter(isOfficeOpen);
  return hours.length > 0 ? `首选${bestHour(SixtyCycle.ofDay(day), self, hours)}` : "";
}
