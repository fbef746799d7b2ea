/** Lists that are read by number from 1 on begin with an empty text. */
export const GAN_TEXTS = ["", ..."甲乙丙丁戊己庚辛壬癸"];
export const ZHI_TEXTS = ["", ..."子丑寅卯辰巳午未申酉戌亥"];
export const ZODIAC_TEXTS = ["", ..."鼠牛虎兔龙蛇马羊猴鸡狗猪"];
export const MONTH_TEXTS = ["", ..."正二三四五六七八九十冬腊"];
export const DAY_TEXTS = [
  "",
  ...["初一", "初二", "初三", "初四", "初五", "初六", "初七", "初八", "初九", "初十"],
  ...["十一", "十二", "十三", "十四", "十五", "十六", "十七", "十八", "十九", "二十"],
  ...["廿一", "廿二", "廿三", "廿四", "廿五", "廿六", "廿七", "廿八", "廿九", "三十"],
];
export const DIGIT_TEXTS = [..."〇一二三四五六七八九十", "十一", "十二"];

/** The sixty pairs of stem and branch, from 甲子 = 0 on. */
export const JIA_ZI_TEXTS = Array.from(
  { length: 60 },
  (_, pair) => `${GAN_TEXTS[(pair % 10) + 1]}${ZHI_TEXTS[(pair % 12) + 1]}`,
);

export const TERM_NAMES = [
  ...["冬至", "小寒", "大寒", "立春", "雨水", "惊蛰", "春分", "清明", "谷雨", "立夏", "小满", "芒种"],
  ...["夏至", "小暑", "大暑", "立秋", "处暑", "白露", "秋分", "寒露", "霜降", "立冬", "小雪", "大雪"],
];

/** The terms around a Gregorian year; those of its neighbours bear Latin keys. */
export const TERM_TABLE_KEYS = [
  "DA_XUE",
  ...TERM_NAMES,
  ...["DONG_ZHI", "XIAO_HAN", "DA_HAN", "LI_CHUN", "YU_SHUI", "JING_ZHE"],
];
