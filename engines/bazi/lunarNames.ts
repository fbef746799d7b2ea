import { LunarUtil } from "#engines/lunar_calendar/index.ts";

const { DAY_TEXTS, MONTH_TEXTS } = LunarUtil;

/** A month below zero is a leap month. */
export const lunarMonthName = (month: number) => `${month < 0 ? "闰" : ""}${MONTH_TEXTS[Math.abs(month)]}月`;

export const lunarDayName = (day: number) => DAY_TEXTS[day] as string;

/** The number of a month name, with or without 月 and in either script, or undefined. */
export function readLunarMonth(name: string): number | undefined {
  const [, leap, month = ""] = /^([闰閏])?(.)月?$/.exec(name.trim()) ?? [];
  const number = MONTH_TEXTS.indexOf(month === "臘" ? "腊" : month);
  if (number < 1) return undefined;
  return leap ? -number : number;
}

export function readLunarDay(name: string): number | undefined {
  const number = DAY_TEXTS.indexOf(name.trim());
  return number < 1 ? undefined : number;
}
