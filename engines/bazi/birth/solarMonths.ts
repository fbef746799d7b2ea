import { TERM_NAMES } from "#engines/calendarNames.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import { termMinute, timeOfMinute } from "./beijingMinutes.ts";

/** Months from one 节 to the next, which count on from year to year: 12 × year is its first one, 寅. */

/** 立春 among the terms of a year. */
const SPRING = 3;

export const startOfMonth = (month: number) => termMinute(2 * month + SPRING);

/** The name of the 节 that opens a month. */
export const termOfMonth = (month: number) => TERM_NAMES[modulo(2 * month + SPRING, 24)] as string;

/** The 中气 of a month. */
export const middleOfMonth = (month: number) => termMinute(2 * month + SPRING + 1);

export function monthOf(minute: number): number {
  const { year, month } = timeOfMinute(minute);
  // Up to 1582 a 节 may come late in the calendar month before its own.
  let each = 12 * year + month - 1;
  while (startOfMonth(each) > minute) each--;
  return each;
}

/** The year from one 立春 to the next. */
export const yearOfMonth = (month: number) => Math.floor(month / 12);

export const pillarOfYear = (year: number) => new SixtyCycle(year - 4);

export const pillarOfMonth = (month: number) => new SixtyCycle(month - 46);
