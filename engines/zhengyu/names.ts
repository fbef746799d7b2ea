/** The seven luminaries and the four remainders, in the order that charts list them. */
export const STARS = ["日", "月", "水", "金", "火", "木", "土", "计", "罗", "孛", "炁"] as const;

/** What a chart may show beside them: 月华, the three outer planets, the points 顶 and 升 of the horizon, the point of fortune. */
const FURTHER_STARS = ["华", "天", "海", "冥", "顶", "升", "福"] as const;
export type StarName = (typeof STARS)[number] | (typeof FURTHER_STARS)[number];

/** The twelve palaces as longitudes grow, against the order of their branches. */
export const PALACES = ["戌", "酉", "申", "未", "午", "巳", "辰", "卯", "寅", "丑", "子", "亥"] as const;

/** The mansions as longitudes grow. */
export const MANSIONS = [
  ...["壁", "奎", "娄", "胃", "昴", "毕", "觜", "参", "井", "鬼", "柳", "星", "张", "翼"],
  ...["轸", "角", "亢", "氐", "房", "心", "尾", "箕", "斗", "牛", "女", "虚", "危", "室"],
];

/** What the palaces speak of, from the life palace on as longitudes grow. */
export const HOUSES = [
  ...(["命宫", "财帛", "兄弟", "田宅", "男女", "奴仆"] as const),
  ...(["夫妻", "疾厄", "迁移", "官禄", "福德", "相貌"] as const),
] as const;
export type HouseName = (typeof HOUSES)[number];
