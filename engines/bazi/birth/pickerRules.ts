import { BRANCHES, cycleIndex, HOUR_PILLARS, isMonthOf, MONTH_PILLARS, STEMS } from "../chart/pillarNames.ts";

const ofPolarity = (names: string, isYin: boolean) => [...names].filter((_, i) => (i % 2 === 1) === isYin);

/** Stems and branches of one polarity make a pillar. */
export const getYearZhuRule = () => ({
  yinGanList: ofPolarity(STEMS, true),
  yinZhiList: ofPolarity(BRANCHES, true),
  yangGanList: ofPolarity(STEMS, false),
  yangZhiList: ofPolarity(BRANCHES, false),
});

/** The month pillars of a year by its stem, 寅 first. */
export const getMonthZhuRule = (yearStem: string): string[] => [...(MONTH_PILLARS.get(yearStem) ?? [])];

/** The day pillars that the month can have, by stem. Somewhere in two thousand years every month has had them all. */
export function getDayZhuRule(yearAndMonth: string): { gan: string; zhiList: string[] }[] {
  const [year = "", month = "", ...rest] = yearAndMonth.split(",");
  if (rest.length > 0 || !isMonthOf(year, month)) return [];
  return Array.from(STEMS, (gan, i) => ({ gan, zhiList: ofPolarity(BRANCHES, i % 2 === 1) }));
}

/** The hour pillars that the day can have. Every day has once been a whole day of every month. */
export function getHourZhuRule(yearMonthAndDay: string): string[] {
  const [year = "", month = "", day = "", ...rest] = yearMonthAndDay.split(",");
  if (rest.length > 0 || !isMonthOf(year, month) || cycleIndex(day) < 0) return [];
  return [...(HOUR_PILLARS.get(day.charAt(0)) ?? [])];
}
