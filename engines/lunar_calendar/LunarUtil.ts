import { dayAvoids, dayRecommends } from "#engines/almanac/index.ts";
import * as texts from "./texts.ts";

/** The double hour (子 = 0) of a clock text "HH:mm"; 0 for any other text. */
function getTimeZhiIndex(clock: string): number {
  const [, hour] = /^([01]\d|2[0-3]):[0-5]\d/.exec(clock) ?? [];
  return hour ? Math.floor((Number(hour) + 1) / 2) % 12 : 0;
}

/** The place of a pair in the cycle of sixty, or −1. */
function getJiaZiIndex(pair: string): number {
  return texts.JIA_ZI_TEXTS.indexOf(pair);
}

type DayActivities = typeof dayRecommends;

function activitiesOf(list: DayActivities, monthPair: string, dayPair: string): string[] {
  const month = getJiaZiIndex(monthPair);
  const day = getJiaZiIndex(dayPair);
  const activities = month < 0 || day < 0 ? [] : list(month % 12, day);
  return activities.length > 0 ? activities : ["无"];
}

export const LunarUtil = {
  ...texts,
  getTimeZhiIndex,
  getJiaZiIndex,

  /** What a day is good for, by the pairs of its month and its own. */
  getDayYi: (monthPair: string, dayPair: string) => activitiesOf(dayRecommends, monthPair, dayPair),

  /** What a day is bad for. */
  getDayJi: (monthPair: string, dayPair: string) => activitiesOf(dayAvoids, monthPair, dayPair),
};
