import type { SixtyCycle } from "#engines/kairal/index.ts";
import { pillarOfMonth } from "../birth/solarMonths.ts";
import type { Luck } from "./luckOf.ts";
import { luckYears } from "./luckYears.ts";
import { type Judged, rolePoints, yearScore } from "./yearScore.ts";

/** A year of a life, scored from 0 to 100. */
export interface Candle {
  readonly year: number;
  readonly age: number;
  readonly pillar: SixtyCycle;
  /** The pillar of the ten years; before the first of them the small luck. */
  readonly luck: SixtyCycle;
  readonly open: number;
  readonly close: number;
  readonly high: number;
  readonly low: number;
  /** The pillars of its best and its worst month. */
  readonly best: SixtyCycle;
  readonly worst: SixtyCycle;
}

const AVERAGE = 50;

/**
 * A candle for each year of a life. It closes at the score of the year and opens at that of the year before; its best
 * and its worst month take it further up and down.
 */
export function lifeCurve(self: Judged, chart: Parameters<typeof luckYears>[0], luck: Luck): Candle[] {
  const years = luck.periods.flatMap((period) => luckYears(chart, luck, period));
  const scores = years.map((each) => AVERAGE + 2 * yearScore(self, each.pillar, each.luck));
  return years.map(({ year, age, pillar, luck }, i) => {
    const [open, close] = [scores[i - 1] ?? AVERAGE, scores[i] as number];
    const months = Array.from({ length: 12 }, (_, month) => {
      const pillar = pillarOfMonth(12 * year + month);
      return { pillar, points: rolePoints(self, pillar) };
    });
    const best = months.reduce((one, other) => (other.points > one.points ? other : one));
    const worst = months.reduce((one, other) => (other.points < one.points ? other : one));
    return {
      ...{ year, age, pillar, luck, open, close },
      high: Math.max(open, close + 2 * best.points),
      low: Math.min(open, close + 2 * worst.points),
      best: best.pillar,
      worst: worst.pillar,
    };
  });
}
