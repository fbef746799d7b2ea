import type { ZiweiBrightnessType } from "./brightness.ts";
import type { ZiweiMutagenConfig } from "./mutagens.ts";
import type { StarName } from "./names.ts";

/** A year begins at the lunar new year (normal) or on the day of 立春 (exact). */
export type DivideType = "normal" | "exact";

/** By which rules a chart is made. The numbers are those of the settings. */
export interface Config {
  readonly mutagens: ZiweiMutagenConfig;
  readonly brightness: ZiweiBrightnessType;
  readonly algorithm: "normal" | "zhongZhou";
  /** The year of the birth itself, and the one that the lesser stars and the gods of the year go by. */
  readonly yearDivide: DivideType;
  readonly horoscopeDivide: DivideType;
  /** Whether a birth after 23:00 counts for its own day or for the next. */
  readonly dayDivide: "current" | "forward";
  /** Months are 1 those of the solar terms, 2 lunar ones. */
  readonly monthBasis: number;
  /** A leap month flows 1 half as the month before it and half as the next, 2 as the one before, 3 as the next. */
  readonly leapMonthBoundary: number;
  /** 命主 goes by 1 the first palace, 2 the year. */
  readonly mingzhuType: number;
  /** 天马 goes by 1 the year, 2 the month. */
  readonly tianmaRule: number;
  /** 天空 stands 1 after the branch of the year, 2 as many palaces further as the hour counts. */
  readonly tiankongRule: number;
  /** 天伤 and 天使 stand 1 always in 交友 and 疾厄, 2 the other way round for 阴男 and 阳女. */
  readonly tianshiTianshangRule: number;
  /** 天魁 and 天钺 stand in 寅 and 午 (1, 3) or in 午 and 寅 (2, 4): in 辛 years, from 3 on in 庚 years too. */
  readonly tiankuiTianyueRule: number;
  /** 截空 and 旬空 take 1 a second palace as 副截 and 副旬, 2 one palace, 3 two alike. */
  readonly jiekongXunkongRule: number;
  readonly hiddenStars: readonly StarName[];
}
