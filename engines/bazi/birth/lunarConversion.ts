import { Lunar, LunarYear, Solar } from "#engines/lunar_calendar/index.ts";
import { answerOrNothing } from "./answerOrNothing.ts";
import { lunarDayName, lunarMonthName, readLunarDay, readLunarMonth } from "./lunarNames.ts";
import { readSolarDate } from "./readBirthTime.ts";

/** A lunar date as the wheels of a picker show it. */
export interface LunarDateInfo {
  readonly year: number;
  /** 闰四月 */
  readonly month: string;
  /** 初一 */
  readonly day: string;
  /** The place of the month in its year, leap months counted, from 0. */
  readonly monthIndex: number;
  /** The number of the day, from 1. */
  readonly dayIndex: number;
}

export interface LunarMonthInfo {
  readonly name: string;
  readonly days: number;
}

/** The lunar date of a solar one (yyyy-MM-dd), or nothing when there is no such day. */
export function solarToLunar(date: string): LunarDateInfo | undefined {
  return answerOrNothing("公历转农历失败", () => {
    const lunar = Solar.fromYmd(...readSolarDate(date)).getLunar();
    const { year, month, day } = lunar;
    const monthIndex = LunarYear.fromYear(year)
      .getMonthsInYear()
      .findIndex((each) => each.month === month && each.dayCount >= day);
    if (monthIndex < 0) throw new RangeError("no such month");
    return { year, month: lunarMonthName(month), day: lunarDayName(day), monthIndex, dayIndex: day };
  });
}

/** The solar date (yyyy-MM-dd) of a lunar one, or nothing when the year has no such month or the month no such day. */
export function lunarToSolar(year: number, month: string, day: string): string | undefined {
  return answerOrNothing("农历转公历失败", () => {
    const solar = Lunar.fromYmd(year, readLunarMonth(month) ?? 0, readLunarDay(day) ?? 0).getSolar();
    return solar.toYmd();
  });
}

export function getLunarMonths(year: number): LunarMonthInfo[] {
  return LunarYear.fromYear(year)
    .getMonthsInYear()
    .map(({ month, dayCount }) => ({ name: lunarMonthName(month), days: dayCount }));
}

/** The names of the days of a month with so many. */
export const getLunarDays = (days: number): string[] =>
  Array.from({ length: Math.max(days, 0) }, (_, i) => lunarDayName(i + 1));
