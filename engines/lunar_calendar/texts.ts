import { LUNAR_DAY_NAMES, TERM_NAMES } from "#engines/calendarNames.ts";

export { TERM_NAMES };

/** Lists that are read by number from 1 on begin with an empty text. */
export const GAN_TEXTS = ["", ..."甲乙丙丁戊己庚辛壬癸"];
export const ZHI_TEXTS = ["", ..."子丑寅卯辰巳午未申酉戌亥"];
export const ZODIAC_TEXTS = ["", ..."鼠牛虎兔龙蛇马羊猴鸡狗猪"];
export const MONTH_TEXTS = ["", ..."正二三四五六七八九十冬腊"];
export const DAY_TEXTS = ["", ...LUNAR_DAY_NAMES];
export const DIGIT_TEXTS = [..."〇一二三四五六七八九十", "十一", "十二"];

/** The sixty pairs of stem and branch, from 甲子 = 0 on. */
export const JIA_ZI_TEXTS = Array.from(
  { length: 60 },
  (_, pair) => `${GAN_TEXTS[(pair % 10) + 1]}${ZHI_TEXTS[(pair % 12) + 1]}`,
);

/** The terms around a Gregorian year; those of its neighbours bear Latin keys. */
export const TERM_TABLE_KEYS = [
  "DA_XUE",
  ...TERM_NAMES,
  ...["DONG_ZHI", "XIAO_HAN", "DA_HAN", "LI_CHUN", "YU_SHUI", "JING_ZHE"],
];
