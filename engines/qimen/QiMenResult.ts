import type { BirthChart, Term } from "#engines/bazi/index.ts";

/** How a chart is raised. */
export interface QijuChoice {
  /** 1 飞盘, the flying plate; 2 转盘, the rotating one. */
  readonly paipanMethod: 1 | 2;
  /** 0 自定, 1 拆补, 2 阴盘, 3 置闰, 4 茅山. */
  readonly qijuType: 0 | 1 | 2 | 3 | 4;
  /** The ju that a person chose: 11 to 19 are 阳遁一局 to 九局, 21 to 29 阴遁. It counts with 自定 alone. */
  readonly juShuCode?: number | undefined;
}

/** The settings of a person that change a chart, under the names that they are stored by. */
export interface QimenRules {
  /** 1: the day begins at 23:00. */
  readonly qimenZiShiWeiMing: number;
  /** Whether the flying plate has a ninth door, 中门. */
  readonly qimenFeipanUseMiddleDoor: number;
  /** 2: with 阴遁 the flying plate is laid forward too. */
  readonly qimenFeipanDirection: number;
  /** Where the centre lodges on the rotating plate: 1 in 坤, 2 in 艮 with 阳遁. */
  readonly qimenZhuanpanMiddlePalace: number;
  /** 置闰: a term repeats when it comes so many days after the head of its block. */
  readonly qimenZhirunDays: number;
  /** The options of 暗干, in the order of the settings page. */
  readonly qimenZhuanpanAnganMethod: number;
  readonly qimenFeipanAnganMethod: number;
  readonly qimenYinpanAnganMethod: number;
}

/** Which of the eighteen ju is laid. */
export interface Ju {
  /** 1 to 9 */
  readonly juNumber: number;
  readonly isYangDun: boolean;
}

/** One of the nine palaces. What it does not have is empty. */
export interface QiMenPalace {
  /** 1 to 9 */
  readonly number: number;
  /** 坎 */
  readonly name: string;
  readonly star: string;
  readonly door: string;
  readonly god: string;
  readonly earthGod: string;
  /** One or two stems, or a whole pillar. */
  readonly hiddenStem: string;
  readonly heavenStem: string;
  /** The centre's stem, where its star carries it along. */
  readonly heavenLodgedStem: string;
  readonly earthStem: string;
  /** The centre's stem, where it lodges. */
  readonly earthLodgedStem: string;
}

/** The plate of an hour. */
export interface QimenPlate extends Ju {
  readonly paipanMethod: number;
  /** The star and the door on duty. */
  readonly zhiFu: string;
  readonly zhiShi: string;
  /** By number, 1 to 9. */
  readonly palaces: readonly QiMenPalace[];
  /** Where 天禽 stands, or the star that it rides with. */
  readonly tianQinPalace: number;
}

/** One chart. What goes by pillar has four entries, year to hour. */
export interface QiMenResult extends QimenPlate, BirthChart {
  /** 2023年腊月廿五 申时 */
  readonly lunarDate: string;
  readonly currentTerm: Term;
  readonly nextTerm: Term;
  /** 阳遁八局 */
  readonly juShu: string;
  /** The two branches that the decade of the pillar leaves out, as 戌亥, and the palaces that they make void. */
  readonly xunKong: readonly string[];
  readonly kongWangPalacesByPillar: readonly (readonly number[])[];
  /** The head of the decade, as 甲子. */
  readonly xunShou: readonly string[];
  readonly yiMaPalacesByPillar: readonly number[];
}
