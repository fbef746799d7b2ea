import type { Config } from "./Config.ts";
import {
  BOSHI_12,
  CHANGSHENG_12,
  type EarthlyBranchName,
  type FiveElementsFormat,
  JIANGQIAN_12,
  type StarName,
  SUIQIAN_12,
} from "./names.ts";
import { fixEarthlyBranchIndex, fixIndex } from "./palaceIndex.ts";

/** The gods of a ring by palace, the first of them standing at the start. */
const ring = (gods: readonly StarName[], start: number, isForward = true): readonly StarName[] =>
  gods.map((_, index) => gods[fixIndex(isForward ? index - start : start - index)] as StarName);

const birthplaces = { 水二局: "申", 木三局: "亥", 金四局: "巳", 土五局: "申", 火六局: "寅" } as const;

/** Earth is born 1 where water is, 2 where fire is. */
export function getChangSheng12(fiveElementClass: FiveElementsFormat, isForward: boolean, changshengType = 1) {
  const isWithFire = changshengType === 2 && fiveElementClass === "土五局";
  const start = birthplaces[isWithFire ? "火六局" : fiveElementClass];
  return ring(CHANGSHENG_12, fixEarthlyBranchIndex(start), isForward);
}

/** They begin with the star 禄存. */
export const getBoShi12 = (luCunIndex: number, isForward: boolean) => ring(BOSHI_12, luCunIndex, isForward);

/** The gods of a year, or of any other flow, by its branch. */
export function getYearly12(branch: EarthlyBranchName, algorithm: Config["algorithm"]) {
  const start = fixEarthlyBranchIndex(branch);
  const seventh = algorithm === "zhongZhou" ? "岁破" : "大耗";
  const suiqian = SUIQIAN_12.map((god) => (god === "岁破" ? seventh : god));
  // 午, 子, 酉 or 卯, whichever is in one triad with the branch.
  const cardinal = [4, 1, 10, 7][start % 4] as number;
  return { jiangqian12: ring(JIANGQIAN_12, cardinal), suiqian12: ring(suiqian, start) };
}
