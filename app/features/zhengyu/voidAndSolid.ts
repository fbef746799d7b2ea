import type { KnownPillars } from "#engines/bazi/index.ts";
import { type Branch, emptyBranch } from "#engines/zhengyu/index.ts";

/** The branch of each pillar is a solid palace (实宫), and one that its decade leaves out is empty (虚宫). */
export const voidAndSolid = (pillars: KnownPillars) => ({
  solid: pillars.map((pillar) => pillar.getEarthBranch().getName() as Branch),
  empty: pillars.map(emptyBranch),
});
