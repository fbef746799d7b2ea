import { EARTHLY_BRANCHES, type FiveElementsFormat, HEAVENLY_STEMS, PALACE_NAMES, type PalaceName } from "./names.ts";
import { fixIndex } from "./palaceIndex.ts";
import type { Pillar } from "./pillar.ts";

/** 天盘 begins where month and hour say, 地盘 at its 身宫, and 人盘 at its 福德. */
export type AstroType = "heaven" | "earth" | "human";

/** The palaces 命宫 and 身宫. Months count from 1, hours from 0. */
export function getSoulAndBody(month: number, timeIndex: number, astroType: AstroType = "heaven") {
  const steps = { heaven: 0, earth: 2 * timeIndex, human: 2 }[astroType];
  const soulIndex = fixIndex(month - 1 - timeIndex + steps);
  return { soulIndex, bodyIndex: fixIndex(soulIndex + 2 * timeIndex) };
}

/** The name of each palace when 命宫 is at this one. */
export const getPalaceNames = (soulIndex: number): readonly PalaceName[] =>
  PALACE_NAMES.map((_, index) => PALACE_NAMES[fixIndex(soulIndex - index)] as PalaceName);

const classes: readonly FiveElementsFormat[] = ["金四局", "水二局", "火六局", "土五局", "木三局"];

/** The element that the pillar of 命宫 sounds like. */
export function getFiveElementClass({ heavenlyStem, earthlyBranch }: Pillar): FiveElementsFormat {
  const stem = Math.floor(HEAVENLY_STEMS.indexOf(heavenlyStem) / 2);
  const branch = Math.floor((EARTHLY_BRANCHES.indexOf(earthlyBranch) % 6) / 2);
  return classes[(stem + branch) % 5] as FiveElementsFormat;
}
