import { later, type WallTime } from "#engines/localTime/index.ts";
import { type Birth, beijingTime, birthMoment } from "./birthMoment.ts";
import { type FourPillars, fourPillars, type PillarRules, seasonAt } from "./fourPillars.ts";

/** What every chart of a birth starts from. */
export interface BirthChart {
  /** The clocks at the birth. */
  readonly clock: WallTime;
  /** The moment that days and hours are counted by. */
  readonly moment: WallTime;
  /** The same instant in Beijing, which everything about solar terms is counted from. */
  readonly season: WallTime;
  /** Whether the sun over the place decides the hour. Pillars that were given in place of a time stand as they are. */
  readonly isBySun: boolean;
  readonly pillars: FourPillars;
  /** Of somebody who is known to have died, however long ago. */
  readonly isOver?: boolean;
}

/**
 * Charts a birth, or the same one some hours later. Whoever gave `pillars` in place of a time is charted by them as
 * they stand, and only other hours ask the time that was found for them, in a year that begins at 立春.
 */
export function birthChart(
  birth: Birth & { readonly pillars?: FourPillars | undefined },
  rules: PillarRules,
  offsetHour = 0,
): BirthChart {
  const clock = offsetHour === 0 ? birth.clock : later(birth.clock, offsetHour * 3_600_000);
  if (birth.pillars) {
    const pillars = offsetHour === 0 ? birth.pillars : fourPillars(clock, { ...rules, xinNianQiShi: 1 });
    return { clock, moment: clock, season: seasonAt(clock), isBySun: false, pillars };
  }
  const moment = birthMoment({ ...birth, clock });
  const season = seasonAt(beijingTime({ ...birth, clock }));
  const isBySun = birth.trueSolarTime && birth.longitude !== undefined;
  return { clock, moment, season, isBySun, pillars: fourPillars(moment, rules, season) };
}
