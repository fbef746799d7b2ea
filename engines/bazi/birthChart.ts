import { later, type WallTime } from "#engines/localTime/index.ts";
import { type Birth, birthMoment } from "./birthMoment.ts";
import { type FourPillars, fourPillars, type PillarRules } from "./fourPillars.ts";

/** What every chart of a birth starts from. */
export interface BirthChart {
  /** The clocks at the birth. */
  readonly clock: WallTime;
  /** The moment that the pillars belong to. */
  readonly moment: WallTime;
  readonly pillars: FourPillars;
}

/**
 * Charts a birth, or the same one some hours later. Whoever gave `pillars` in place of a time is charted by them as
 * they stand, and only other hours ask the time that was found for them.
 */
export function birthChart(
  birth: Birth & { readonly pillars?: FourPillars | undefined },
  rules: PillarRules,
  offsetHour = 0,
): BirthChart {
  const clock = offsetHour === 0 ? birth.clock : later(birth.clock, offsetHour * 3_600_000);
  const moment = birth.pillars ? clock : birthMoment({ ...birth, clock });
  const pillars = birth.pillars && offsetHour === 0 ? birth.pillars : fourPillars(moment, rules);
  return { clock, moment, pillars };
}
