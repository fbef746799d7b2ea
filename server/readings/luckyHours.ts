import { type Judged, minuteAt, timeOfMinute, yearScore } from "#engines/bazi/index.ts";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { buildSnapshot } from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { dayAt } from "./moments.ts";

/** The lucky double hours of a day that are not over, as its page in the almanac shows them: 0 is 子时. */
export function luckyHours(asked: number, now: number): readonly number[] {
  const [year, month, day] = fromDayNumber(asked);
  const { hourFortunes } = buildSnapshot({ year, month, day, hour: 12, minute: 0, second: 0 });
  const present = asked === dayAt(now) ? timeOfMinute(minuteAt(now)).hour : 0;
  return hourFortunes.flatMap(({ isLucky }, hour) => (isLucky && 2 * hour + 1 > present ? [hour] : []));
}

/** From 9 to 17 o'clock: most things need others to be at work. */
const isOfficeOpen = (hour: number) => hour >= 5 && hour <= 8;

/**
 * The hour of a day for whatever somebody wants to do, of the lucky ones the best for them: 申时（15点至17点）. The first
 * of equals counts; there is none when they are over.
 */
export function bestHour(day: number, self: Judged, now: number): string {
  const pillar = SixtyCycle.ofDay(day);
  const hours = (day < dayAt(now) ? [] : luckyHours(day, now).filter(isOfficeOpen)).map((place) => {
    // The hours go on through the sixty from day to day.
    const hour = new SixtyCycle(pillar.index * 12 + place);
    return { place, name: `${hour.getEarthBranch()}时`, score: yearScore(self, hour, pillar) };
  });
  const [best] = hours.toSorted((one, other) => other.score - one.score);
  return best ? `${best.name}（${2 * best.place - 1}点至${2 * best.place + 1}点）` : "";
}
