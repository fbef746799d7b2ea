import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { LunarDay, SolarTerm } from "#engines/kairal/index.ts";

const solar = (month: number, date: number) => (year: number) => toDayNumber(year, month, date);
const lunar = (month: number, date: number) => (year: number) =>
  LunarDay.fromYmd(year, month, date).getSolarDay().getDayNumber();
/** The twelfth month ends the lunar year before. */
const atYearsEnd = (date: number) => (year: number) => lunar(12, date)(year - 1);

const term = (name: string) => (year: number) => {
  // The winter solstice belongs to the year that it begins.
  const ofYear = name === "冬至" ? year + 1 : year;
  return SolarTerm.fromName(ofYear, name).getSolarDay().getDayNumber();
};

/** The running number of the day of a feast in a year. */
export const FEASTS: Readonly<Record<string, (year: number) => number>> = {
  元旦: solar(1, 1),
  情人节: solar(2, 14),
  五一: solar(5, 1),
  国庆: solar(10, 1),
  圣诞: solar(12, 25),
  除夕: (year) => lunar(1, 1)(year) - 1,
  大年三十: (year) => lunar(1, 1)(year) - 1,
  春节: lunar(1, 1),
  大年初一: lunar(1, 1),
  天公诞: lunar(1, 9),
  元宵: lunar(1, 15),
  土地公诞: lunar(2, 2),
  龙抬头: lunar(2, 2),
  观音诞: lunar(2, 19),
  妈祖诞: lunar(3, 23),
  端午: lunar(5, 5),
  七夕: lunar(7, 7),
  中元: lunar(7, 15),
  中秋: lunar(8, 15),
  重阳: lunar(9, 9),
  腊八: atYearsEnd(8),
  尾牙: atYearsEnd(16),
  清明: term("清明"),
  冬至: term("冬至"),
};
