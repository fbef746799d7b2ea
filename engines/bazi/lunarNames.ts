const MONTHS = "正二三四五六七八九十冬腊";
const DIGITS = "一二三四五六七八九十";
const DAYS = [
  ...Array.from(DIGITS, (digit) => `初${digit}`),
  ...Array.from(DIGITS.slice(0, 9), (digit) => `十${digit}`),
  "二十",
  ...Array.from(DIGITS.slice(0, 9), (digit) => `廿${digit}`),
  "三十",
];

/** A month below zero is a leap month. */
export const lunarMonthName = (month: number) => `${month < 0 ? "闰" : ""}${MONTHS.charAt(Math.abs(month) - 1)}月`;

export const lunarDayName = (day: number) => DAYS[day - 1] as string;

/** The number of a month name, with or without 月 and in either script, or undefined. */
export function readLunarMonth(name: string): number | undefined {
  const [, leap, month = ""] = /^([闰閏])?(.)月?$/.exec(name.trim()) ?? [];
  const number = MONTHS.indexOf(month === "臘" ? "腊" : month) + 1;
  if (!month || !number) return undefined;
  return leap ? -number : number;
}

export function readLunarDay(name: string): number | undefined {
  return DAYS.indexOf(name.trim()) + 1 || undefined;
}
