import { twoDigits } from "#engines/civilCalendar/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { answerOrNothing } from "./answerOrNothing.ts";
import { lunarDayOf } from "./birthTexts.ts";
import { fourPillars } from "./fourPillars.ts";
import { lunarDayName, lunarMonthName } from "./lunarNames.ts";
import { readBirthTime } from "./readBirthTime.ts";

/** The pillars of the present moment, as the home page shows them. */
export interface CurrentSizhuInfo {
  /** Four stems and four branches, year to hour. */
  readonly tianGan: string;
  readonly diZhi: string;
  /** 甲辰年正月初一: the year by 立春, the rest lunar. */
  readonly ganZhiTime: string;
  readonly shiChen: string;
  readonly solarDate: string;
  readonly solarTime: string;
}

/** Years begin at 立春, and days at 23:00. */
const usual = { ziShiWeiMing: 1, xinNianQiShi: 1 };

/** Whoever knows the place behind the time gives the pillars along with it. */
export function getCurrentSizhu(time: WallTime, pillars = fourPillars(time, usual)): CurrentSizhuInfo {
  const { year, month, day, hour, minute } = time;
  const lunar = lunarDayOf(time, pillars);
  return {
    tianGan: pillars.map((pillar) => pillar.getHeavenStem()).join(""),
    diZhi: pillars.map((pillar) => pillar.getEarthBranch()).join(""),
    ganZhiTime: `${pillars[0]}年${lunarMonthName(lunar.month)}${lunarDayName(lunar.day)}`,
    shiChen: `${pillars[3].getEarthBranch()} 时`,
    solarDate: `${year}-${twoDigits(month)}-${twoDigits(day)}`,
    solarTime: `${twoDigits(hour)}:${twoDigits(minute)}`,
  };
}

/** Four pillars as 甲辰,丙寅,甲子,甲子, or "" when the text is no moment. A lunar date has the calendar type 1. */
export function dateTimeToSiZhu(dateTime: string, calendarType: number): string {
  const solar = answerOrNothing("时间转四柱失败", () => readBirthTime(dateTime, calendarType !== 0));
  return solar ? fourPillars(solar, usual).join(",") : "";
}
