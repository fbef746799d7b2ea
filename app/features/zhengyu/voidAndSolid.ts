import { type KnownPillars, voidBranches } from "#engines/bazi/index.ts";
import type { Branch } from "#engines/zhengyu/index.ts";

/**
 * The branch of each pillar is a solid palace (实宫), and one of the two that its decade leaves out is empty (虚宫): the
 * first of a yang pillar, the second of a yin one.
 */
export const voidAndSolid = (pillars: KnownPillars) => ({
  solid: pillars.map((pillar) => pillar.getEarthBranch().getName() as Branch),
  empty: pillars.map((pillar) => voidBranches(pillar).charAt(pillar.index % 2) as Branch),
});
