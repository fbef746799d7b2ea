import type { HeavenStem } from "#engines/kairal/index.ts";
import type { KnownPillars } from "../birth/fourPillars.ts";

/** What a stem and a branch count for, year to hour. */
export const STEM_POINTS = [8, 12, 12, 12] as const;
export const BRANCH_POINTS = [4, 40, 12, 12] as const;

/** How a branch divides its points among one, two or three hidden stems. */
const TENTHS = [[], [10], [7, 3], [6, 3, 1]] as const;

interface WeighedStem {
  readonly stem: HeavenStem;
  /** In tenths of a point: whole numbers, so that equals are equal. */
  readonly weight: number;
}

/** The stems of a chart, and then all that its branches hide. */
export function weighedStems(pillars: KnownPillars): WeighedStem[] {
  const open = pillars.map((pillar, place) => ({
    stem: pillar.getHeavenStem(),
    weight: 10 * (STEM_POINTS[place] as number),
  }));
  const hidden = pillars.flatMap((pillar, place) => {
    const stems = pillar.getEarthBranch().getHideHeavenStems();
    return stems.map((each, i) => ({
      stem: each.getHeavenStem(),
      weight: (BRANCH_POINTS[place] as number) * (TENTHS[stems.length]?.[i] ?? 0),
    }));
  });
  return [...open, ...hidden];
}

export const weightOf = (stems: readonly WeighedStem[]) => stems.reduce((sum, { weight }) => sum + weight, 0);
