// Everything on a chart is called by its simplified Chinese name. A list has the order in which its names are read.

type NameIn<Text extends string, Found extends string = never> = Text extends `${infer Name} ${infer Rest}`
  ? NameIn<Rest, Found | Name>
  : Found | Text;
const names = <Text extends string>(text: Text) => text.split(" ") as unknown as readonly NameIn<Text>[];

export const HEAVENLY_STEMS = names("甲 乙 丙 丁 戊 己 庚 辛 壬 癸");
export type HeavenlyStemName = (typeof HEAVENLY_STEMS)[number];

export const EARTHLY_BRANCHES = names("子 丑 寅 卯 辰 巳 午 未 申 酉 戌 亥");
export type EarthlyBranchName = (typeof EARTHLY_BRANCHES)[number];

/** The palaces follow one another against the order of the branches. */
export const PALACE_NAMES = names("命宫 兄弟 夫妻 子女 财帛 疾厄 迁移 交友 官禄 田宅 福德 父母");
export type PalaceName = (typeof PALACE_NAMES)[number];

/** The same palaces by their full names, and by the letters that stand for them in 大友 and 夫之迁. */
export const PALACE_TITLES = names("命宫 兄弟宫 夫妻宫 子女宫 财帛宫 疾厄宫 迁移宫 交友宫 官禄宫 田宅宫 福德宫 父母宫");
export const PALACE_LETTERS = names("命 兄 夫 子 财 疾 迁 友 官 田 福 父");

/** What one of the palaces is beside its own name. */
export type PalaceMark = "身宫" | "来因";

export type GenderName = "男" | "女";

/** 中州派 has 闲 and 地, the other school 得, 利 and 不. */
export type BrightnessEnum = "庙" | "旺" | "得" | "利" | "平" | "不" | "陷" | "闲" | "地";

/** The four transformations of a stem. */
export const MUTAGENS = names("禄 权 科 忌");
export type Mutagen = (typeof MUTAGENS)[number];

/** The classes of charts, each with the age at which the first decade begins. */
export const FIVE_ELEMENTS_NUMBERS = { 水二局: 2, 木三局: 3, 金四局: 4, 土五局: 5, 火六局: 6 } as const;
export type FiveElementsFormat = keyof typeof FIVE_ELEMENTS_NUMBERS;

export const MAJOR_STARS = names("紫微 天机 太阳 武曲 天同 廉贞 天府 太阴 贪狼 巨门 天相 天梁 七杀 破军");
export const MINOR_STARS = names("左辅 右弼 文昌 文曲 天魁 天钺 禄存 天马 地空 地劫 火星 铃星 擎羊 陀罗");
export const ADJECTIVE_STARS = names(
  "红鸾 天喜 天姚 咸池 解神 三台 八座 恩光 天贵 龙池 凤阁 天才 天寿 台辅 封诰 天巫 华盖 天官 天福 天厨 天月 天德 月德 龙德 劫煞 大耗 截路 空亡 孤辰 寡宿 蜚廉 破碎 天刑 阴煞 天哭 天虚 年解 天空 天伤 天使 截空 旬空",
);

export const CHANGSHENG_12 = names("长生 沐浴 冠带 临官 帝旺 衰 病 死 墓 绝 胎 养");
export const BOSHI_12 = names("博士 力士 青龙 小耗 将军 奏书 飞廉 喜神 病符 大耗 伏兵 官府");
export const SUIQIAN_12 = names("岁建 晦气 丧门 贯索 官符 小耗 岁破 龙德 白虎 天德 吊客 病符");
export const JIANGQIAN_12 = names("将星 攀鞍 岁驿 息神 华盖 劫煞 灾煞 天煞 指背 咸池 月煞 亡神");

type MajorStarName = (typeof MAJOR_STARS)[number];
type MinorStarName = (typeof MINOR_STARS)[number];
type AdjectiveStarName = (typeof ADJECTIVE_STARS)[number];
/** The gods of the rings count as stars too. */
export type StarName =
  | MajorStarName
  | MinorStarName
  | AdjectiveStarName
  | (typeof CHANGSHENG_12 | typeof BOSHI_12 | typeof SUIQIAN_12 | typeof JIANGQIAN_12)[number];
