import type { Config } from "./Config.ts";
import { ZiweiMutagenConfig } from "./mutagens.ts";

/** The rules of a person who never chose any. */
export const testConfig: Config = {
  mutagens: ZiweiMutagenConfig.fromValues(),
  brightness: "doushuQuanshu",
  algorithm: "zhongZhou",
  yearDivide: "normal",
  horoscopeDivide: "normal",
  dayDivide: "forward",
  monthBasis: 2,
  leapMonthBoundary: 1,
  mingzhuType: 1,
  tianmaRule: 1,
  tiankongRule: 1,
  tianshiTianshangRule: 1,
  tiankuiTianyueRule: 1,
  jiekongXunkongRule: 1,
  hiddenStars: [],
};
