import { TERM_NAMES } from "#engines/calendarNames.ts";
import { lunarMonthName } from "../birth/lunarNames.ts";
import { BRANCHES } from "./pillarNames.ts";

/** How many days after the middle of each month the Sun goes on to the next palace, from 寅 on. */
const DAYS = [5, 7, 9, 10, 9, 8, 9, 11, 13, 12, 8, 5];

/** The Sun goes against the order of the branches: in the first month it stands in 子. */
const palaceIn = (month: number) => BRANCHES.charAt((12 - month) % 12);

/** 星象校准: in each month the palace of the Sun, and the day from which the palaces are placed by the next month. */
export const SUN_PALACES = DAYS.map((days, i) => ({
  month: lunarMonthName(i + 1),
  palace: palaceIn(i),
  term: TERM_NAMES[(2 * i + 4) % 24] as string,
  days,
  nextPalace: palaceIn(i + 1),
  nextMonth: lunarMonthName(((i + 1) % 12) + 1),
}));
