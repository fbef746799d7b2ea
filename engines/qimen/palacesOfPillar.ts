import { voidBranches } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import { palaceOfBranch } from "./palaces.ts";

/** The palaces of the two branches that the decade of a pillar leaves out. */
export const voidPalaces = (pillar: SixtyCycle): number[] => [
  ...new Set(Array.from(voidBranches(pillar), palaceOfBranch)),
];

/** 驿马 stands opposite the first branch of the pillar's triad: in 艮, 乾, 坤 or 巽. */
export const horsePalace = (pillar: SixtyCycle) => [8, 6, 2, 4][pillar.getEarthBranch().index % 4] as number;
