import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { BirthChart } from "./birthChart.ts";
import { type Luck, type LuckPeriod, smallLuck } from "./luckOf.ts";
import { pillarOfYear } from "./solarMonths.ts";

/** A year of a life, from one 立春 to the next. */
export interface LuckYear {
  readonly year: number;
  /** 1 for the year of the birth. */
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
    const age = year - chart.season.year + 1;
    const small = smallLuck(chart, luck, age);
    return { year, age, pillar: pillarOfYear(year), smallLuck: small, luck: isSmall ? small : pillar };
  });
}
