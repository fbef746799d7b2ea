import { SixtyCycle } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { minuteOf } from "./beijingMinutes.ts";
import { monthOf, pillarOfMonth, pillarOfYear, yearOfMonth } from "./solarMonths.ts";

export type FourPillars = readonly [year: SixtyCycle, month: SixtyCycle, day: SixtyCycle, hour: SixtyCycle];

/** The same without that of an hour that nobody knows. */
export type KnownPillars = readonly [year: SixtyCycle, month: SixtyCycle, day: SixtyCycle, ...hour: SixtyCycle[]];

/** When days and years begin, as the settings of a person have it. */
export interface PillarRules {
  /** 1: the day begins at 23:00, 0: at midnight. */
  readonly ziShiWeiMing: number;
  /** The year begins 1 at 立春, 2 at the lunar new year. */
  readonly xinNianQiShi: number;
}

const lunarOf = ({ year, month, day, hour, minute, second }: WallTime) =>
  Solar.fromYmdHms(year, month, day, hour, minute, second).getLunar();

/**
 * The moment that the solar terms are asked for. Calendars print them to the nearest minute, so that a term of 16:27
 * holds from 16:27 on, although it may come half a minute later.
 */
export const seasonAt = (beijing: WallTime): WallTime => ({ ...beijing, second: 29, millisecond: 0 });

/**
 * Days and hours go by the time at the place, and the last hour always has the stem that follows from the next day.
 * Years and months change with a solar term, which is one instant for the whole world: `season` is the birth in the
 * time in which calendars give the terms.
 */
export function fourPillars(
  time: WallTime,
  { ziShiWeiMing, xinNianQiShi }: PillarRules,
  season: WallTime = seasonAt(time),
): FourPillars {
  const lunar = lunarOf(time);
  const month = monthOf(minuteOf(season));
  const isNextDay = ziShiWeiMing === 1 && time.hour === 23;
  const byNewYear = () => SixtyCycle.fromName((isNextDay ? lunar.next() : lunar).getYearInGanZhi());
  return [
    xinNianQiShi === 2 ? byNewYear() : pillarOfYear(yearOfMonth(month)),
    pillarOfMonth(month),
    SixtyCycle.fromName(isNextDay ? lunar.getDayInGanZhiExact() : lunar.getDayInGanZhi()),
    SixtyCycle.fromName(lunar.getTimeInGanZhi()),
  ];
}

/** Throws unless these are four names of pillars. */
export function pillarsNamed([year = "", month = "", day = "", hour = ""]: readonly string[]): FourPillars {
  return [SixtyCycle.fromName(year), SixtyCycle.fromName(month), SixtyCycle.fromName(day), SixtyCycle.fromName(hour)];
}
