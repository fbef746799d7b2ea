import { SixtyCycle } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";

export type FourPillars = readonly [year: SixtyCycle, month: SixtyCycle, day: SixtyCycle, hour: SixtyCycle];

/** When days and years begin, as the settings of a person have it. */
export interface PillarRules {
  /** 1: the day begins at 23:00, 0: at midnight. */
  readonly ziShiWeiMing: number;
  /** The year begins 1 at 立春, 2 at the lunar new year. */
  readonly xinNianQiShi: number;
}

/** The month always changes with its solar term, and the last hour always has the stem that follows from the next day. */
export function fourPillars(time: WallTime, { ziShiWeiMing, xinNianQiShi }: PillarRules): FourPillars {
  const { year, month, day, hour, minute, second } = time;
  const lunar = Solar.fromYmdHms(year, month, day, hour, minute, second).getLunar();
  const isNextDay = ziShiWeiMing === 1 && hour === 23;
  const byNewYear = () => (isNextDay ? lunar.next() : lunar).getYearInGanZhi();
  return pillarsNamed([
    xinNianQiShi === 2 ? byNewYear() : lunar.getYearInGanZhiExact(),
    lunar.getMonthInGanZhiExact(),
    isNextDay ? lunar.getDayInGanZhiExact() : lunar.getDayInGanZhi(),
    lunar.getTimeInGanZhi(),
  ]);
}

/** Throws unless these are four names of pillars. */
export function pillarsNamed([year = "", month = "", day = "", hour = ""]: readonly string[]): FourPillars {
  return [SixtyCycle.fromName(year), SixtyCycle.fromName(month), SixtyCycle.fromName(day), SixtyCycle.fromName(hour)];
}
