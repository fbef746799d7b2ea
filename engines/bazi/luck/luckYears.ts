import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { BirthChart } from "../birth/birthChart.ts";
import { pillarOfYear } from "../birth/solarMonths.ts";
import { ageIn } from "./ageIn.ts";
import { type Luck, type LuckPeriod, smallLuck } from "./luckOf.ts";
import { runningYear } from "./runningYear.ts";

/** A year of a life, from one 立春 to the next. */
export interface LuckYear {
  readonly year: number;
  readonly age: number;
  readonly pillar: SixtyCycle;
  readonly smallLuck: SixtyCycle;
  /** The pillar of the ten years; before the first of them the small luck. */
  readonly luck: SixtyCycle;
}

export function luckYears(
  chart: Pick<BirthChart, "pillars" | "season">,
  luck: Luck,
  { pillar, isSmall, startYear, endYear }: LuckPeriod,
): LuckYear[] {
  return Array.from({ length: endYear - startYear + 1 }, (_, i) => {
    const year = startYear + i;
    const age = ageIn(year, chart);
    const small = smallLuck(chart, luck, age);
    return { year, age, pillar: pillarOfYear(year), smallLuck: small, luck: isSmall ? small : pillar };
  });
}

/** The year that runs at a moment. Before all luck that is its first one, after all the last. */
export function presentLuckYear(chart: Pick<BirthChart, "pillars" | "season">, luck: Luck, now: number): LuckYear {
  const [first, last] = [luck.periods[0] as LuckPeriod, luck.periods.at(-1) as LuckPeriod];
  const year = Math.min(Math.max(runningYear(now), first.startYear), last.endYear);
  const period = luck.periods.find(({ endYear }) => year <= endYear) ?? last;
  return luckYears(chart, luck, period)[year - period.startYear] as LuckYear;
}
