import type { FourPillars, Term } from "#engines/bazi/index.ts";
import { TERM_NAMES } from "#engines/calendarNames.ts";

/** From 冬至 to 夏至 days grow. */
export const isGrowing = ({ name }: Term) => TERM_NAMES.indexOf(name) < 12;

/** 阳遁 or 阴遁. Years, months and days are always counted as 阳遁. */
export function isYangAt(panStyle: number, term: Term, [, , day, hour]: FourPillars): boolean {
  if (panStyle === 3) return isGrowing(term);
  if (panStyle !== 4) return true;
  const branch = hour.index % 12;
  const isLate = branch >= 8 || branch <= 1;
  return isGrowing(term) ? (hour.index % 2 === 0) === isLate : (day.index % 2 === 0) !== isLate;
}
