import { runsForward } from "#engines/bazi/index.ts";
import { daysFromMonth } from "./terms.ts";
import type { ZhengyuChart } from "./ZhengyuChart.ts";

type Parts = Pick<ZhengyuChart, "pillars" | "season" | "moment" | "lunar" | "gender" | "rules">;

/** 大运: three days from the birth to the edge of its month are a year until the first ten begin. */
export function luckDecades({ pillars, season, moment, lunar, gender, rules }: Parts): ZhengyuChart["luck"] {
  const forward = runsForward(pillars[0], gender);
  const wait = daysFromMonth(season, rules, forward ? "end" : "start") / 3;
  const year = Math.floor(moment.year + (moment.month - 1) / 12 + moment.day / 365.25 + wait);
  const age = Math.floor(wait + (Math.abs(lunar.getMonth()) - 1) / 12 + (lunar.getDay() - 1) / 365.25) + 1;
  return Array.from({ length: 12 }, (_, i) => ({
    pillar: pillars[1].next(forward ? i + 1 : -i - 1),
    year: year + 10 * i,
    age: age + 10 * i,
  }));
}
