// What both calendar models call alike.

export const BRANCHES = ["子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"] as const;
export type Branch = (typeof BRANCHES)[number];

/** The solar terms from the winter solstice on. */
export const TERM_NAMES = [
  ...["冬至", "小寒", "大寒", "立春", "雨水", "惊蛰", "春分", "清明", "谷雨", "立夏", "小满", "芒种"],
  ...["夏至", "小暑", "大暑", "立秋", "处暑", "白露", "秋分", "寒露", "霜降", "立冬", "小雪", "大雪"],
];

/** The days of a lunar month. */
export const LUNAR_DAY_NAMES = [
  ...["初一", "初二", "初三", "初四", "初五", "初六", "初七", "初八", "初九", "初十"],
  ...["十一", "十二", "十三", "十四", "十五", "十六", "十七", "十八", "十九", "二十"],
  ...["廿一", "廿二", "廿三", "廿四", "廿五", "廿六", "廿七", "廿八", "廿九", "三十"],
];
