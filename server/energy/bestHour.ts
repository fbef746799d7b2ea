import { type Judged, yearScore } from "#engines/bazi/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";

/** From 7 to 23 o'clock, when people can use them. */
const WAKING_HOURS = [4, 5, 6, 7, 8, 9, 10, 11];

/** The double hour in which a day is best for somebody: 申时（15点至17点）. The first of equals counts. */
export function bestHour(day: SixtyCycle, self: Judged, among: readonly number[] = WAKING_HOURS): string {
  const hours = among.map((place) => {
    // The hours go on through the sixty from day to day.
    const pillar = new SixtyCycle(day.index * 12 + place);
    return { place, pillar, score: yearScore(self, pillar, day) };
  });
  const { place, pillar } = hours.reduce((best, hour) => (hour.score > best.score ? hour : best));
  return `${pillar.getEarthBranch()}时（${2 * place - 1}点至${2 * place + 1}点）`;
}
