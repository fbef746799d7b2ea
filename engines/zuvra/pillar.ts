import { modulo } from "#engines/modulo.ts";
import { EARTHLY_BRANCHES, type EarthlyBranchName, HEAVENLY_STEMS, type HeavenlyStemName } from "./names.ts";

/** The stem and the branch of a palace or a time. */
export interface Pillar {
  readonly heavenlyStem: HeavenlyStemName;
  readonly earthlyBranch: EarthlyBranchName;
}

/** The pillar at a place of the cycle of sixty, 甲子 being 0, however far round. */
export const pillarAt = (place: number): Pillar => ({
  heavenlyStem: HEAVENLY_STEMS[modulo(place, 10)] as HeavenlyStemName,
  earthlyBranch: EARTHLY_BRANCHES[modulo(place, 12)] as EarthlyBranchName,
});

export const yearPillar = (year: number): Pillar => pillarAt(year - 4);

const stemNumber = ({ heavenlyStem }: Pillar) => HEAVENLY_STEMS.indexOf(heavenlyStem);

export const isYang = (pillar: Pillar): boolean => stemNumber(pillar) % 2 === 0;

/** A month of a year, counted from 1, which is 寅. */
export const monthPillar = (year: Pillar, month: number): Pillar => pillarAt(stemNumber(year) * 12 + month + 1);
