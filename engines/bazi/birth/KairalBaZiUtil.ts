import { EarthBranch, HeavenStem } from "#engines/kairal/index.ts";

export const KairalBaZiUtil = {
  /** What the hidden stems of a branch are to the day stem, the main one first. */
  getCangGanShiShen(dayStem: string, branch: string): string[] {
    const self = HeavenStem.fromName(dayStem);
    return EarthBranch.fromName(branch)
      .getHideHeavenStems()
      .map((hidden) => self.getTenStar(hidden.getHeavenStem()).getName());
  },
};
