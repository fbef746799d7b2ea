import type { HeavenStem, SixtyCycle } from "#engines/kairal/index.ts";
import { BRANCHES } from "./pillarNames.ts";

/** What every column of a chart shows of its pillar, be it of the birth or of a later time. */
export interface PillarColumn {
  /** The ten god of the stem. */
  readonly zhuXing: string;
  readonly tianGan: string;
  readonly diZhi: string;
  /** 0 for yin, 1 for yang. */
  readonly ganTilt: number;
  readonly zhiTilt: number;
  /** The stems hidden in the branch, the main one first, and their ten gods. */
  readonly cangGan: readonly string[];
  readonly cangGanShiShen: readonly string[];
  /** The growth stage of the day stem on the branch, and that of the pillar's own stem. */
  readonly xingYun: string;
  readonly ziZuo: string;
  /** The two branches that the pillar's decade leaves out. */
  readonly kongWang: string;
  readonly naYin: string;
}

export function pillarColumn(pillar: SixtyCycle, dayStem: HeavenStem): PillarColumn {
  const stem = pillar.getHeavenStem();
  const branch = pillar.getEarthBranch();
  const hidden = branch.getHideHeavenStems().map((each) => each.getHeavenStem());
  return {
    zhuXing: dayStem.getTenStar(stem).getName(),
    tianGan: stem.getName(),
    diZhi: branch.getName(),
    ganTilt: 1 - (stem.index % 2),
    zhiTilt: 1 - (branch.index % 2),
    cangGan: hidden.map((each) => each.getName()),
    cangGanShiShen: hidden.map((each) => dayStem.getTenStar(each).getName()),
    xingYun: dayStem.getTerrain(branch).getName(),
    ziZuo: stem.getTerrain(branch).getName(),
    kongWang: voidBranches(pillar),
    naYin: pillar.getSound().getName(),
  };
}

/** Ten stems meet twelve branches, so that two are left over: 戌亥 in the decade from 甲子. */
export function voidBranches(pillar: SixtyCycle): string {
  const first = 10 - 2 * Math.floor(pillar.index / 10);
  return BRANCHES.slice(first, first + 2);
}
