import type { HeavenStem, SixtyCycle } from "#engines/kairal/index.ts";

/** The ten gods in their usual order, one character each. */
const SIGNS = "比 劫 食 伤 才 财 杀 官 枭 印".split(" ");

/** What a pillar is to the day stem, in one character each for its stem and the main stem of its branch. */
export const tenGodSigns = (pillar: SixtyCycle, dayStem: HeavenStem): string[] =>
  [pillar.getHeavenStem(), pillar.getEarthBranch().getHideHeavenStemMain()].map(
    (stem) => SIGNS[dayStem.getTenStar(stem).index] ?? "",
  );
