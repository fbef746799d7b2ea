import type { AstrolabeParams } from "./AstrolabeParams.ts";
import { FIVE_ELEMENTS_NUMBERS } from "./names.ts";
import { fixEarthlyBranchIndex, fixIndex } from "./palaceIndex.ts";

/** The ages of a life that belong to a palace. */
export function getHoroscope(index: number, params: AstrolabeParams) {
  const { year, soulIndex, fiveElementClass, isForward, gender } = params;
  const decade = fixIndex(isForward ? index - soulIndex : soulIndex - index);
  const start = FIVE_ELEMENTS_NUMBERS[fiveElementClass] + 10 * decade;
  const yearIndex = fixEarthlyBranchIndex(year.earthlyBranch);
  // 辰, 丑, 戌 or 未: where the triad of the year's branch is stored away, seen from across.
  const firstLimit = [2, 11, 8, 5][yearIndex % 4] as number;
  return {
    decadalRange: [start, start + 9] as const,
    ages: everyTwelfth(gender === "男" ? index - firstLimit : firstLimit - index),
    yearlyAges: everyTwelfth(index - yearIndex),
  };
}

/** Ten ages that lie twelve years apart. */
const everyTwelfth = (steps: number) => Array.from({ length: 10 }, (_, round) => fixIndex(steps) + 1 + 12 * round);
