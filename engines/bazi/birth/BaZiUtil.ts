import { getTianGanWithWuXing, getWuXingByTianGan } from "../chart/elements.ts";
import { getTime } from "./birthTimesOfPillars.ts";
import { getLunarDays, getLunarMonths, lunarToSolar, solarToLunar } from "./lunarConversion.ts";
import { getDayZhuRule, getHourZhuRule, getMonthZhuRule, getYearZhuRule } from "./pickerRules.ts";
import { dateTimeToSiZhu, getCurrentSizhu } from "./pillarsOfMoment.ts";

/** From dates to pillars and back, in the texts that screens show. */
export const BaZiUtil = {
  getCurrentSizhu,
  dateTimeToSiZhu,
  getTime,
  solarToLunar,
  lunarToSolar,
  getLunarMonths,
  getLunarDays,
  getYearZhuRule,
  getMonthZhuRule,
  getDayZhuRule,
  getHourZhuRule,
  getWuXingByTianGan,
  getTianGanWithWuXing,
};
