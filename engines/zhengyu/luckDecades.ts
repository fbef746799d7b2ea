import { runsForward } from "#engines/bazi/index.ts";
import { later } from "#engines/localTime/index.ts";
import { daysFromMonth } from "./terms.ts";
import type { ZhengyuChart } from "./ZhengyuChart.ts";

type Parts = Pick<ZhengyuChart, "pillars" | "season" | "lunar" | "gender" | "rules">;

const YEAR = 365.2422 * 86_400_000;

/** 大运: three days from the birth to the edge of its month are a year until the first ten begin. */
export function luckDecades({ pillars, season, lunar, gender, rules }: Parts): ZhengyuChart["luck"] {
  const forward = runsForward(pillars[0], gender);
  const wait = daysFromMonth(season, rules, forward ? "end" : "start") / 3;
  const first = later(season, Math.round(wait * YEAR)).year;
  return Array.from({ length: 12 }, (_, i) => {
    const year = first + 10 * i;
    return { pillar: pillars[1].next(forward ? i + 1 : -i - 1), year, age: year - lunar.getYear() + 1 };
  });
}
