import { LunarUtil } from "#engines/lunar_calendar/index.ts";

const { DAY_TEXTS, MONTH_TEXTS } = LunarUtil;

/** A month below zero is a leap month. */
export const lunarMonthName = (month: number) => `${month < 0 ? "闰" : ""}${MONTH_TEXTS[Math.abs(month)]}月`;

export const lunarDayName = (day: number) => DAY_TEXTS[day] as string;

/** Months that some write otherwise. */
const OTHER_NAMES: Readonly<Record<string, string>> = { 臘: "腊", 一: "正", 十一: "冬", 十二: "腊" };

/** The number of a month name, with or without 月 and in either script, or undefined. */
export function readLunarMonth(name: string): number | undefined {
  const [, leap, month = ""] = /^([闰閏])?(.{1,2}?)月?$/.exec(name.trim()) ?? [];
  const number = MONTH_TEXTS.indexOf(OTHER_NAMES[month] ?? month);
  if (number < 1) return undefined;
  return leap ? -number : number;
}

/** The number of a day name, with or without 日, or undefined. */
export function readLunarDay(name: string): number | undefined {
  const plain = name.trim().replace(/日$/, "");
  const number = DAY_TEXTS.indexOf(plain.replace(/^二十(?=.)/, "廿"));
  return number < 1 ? undefined : number;
}
