import type { FourPillars } from "#engines/bazi/index.ts";
import { BRANCHES, type Branch } from "#engines/calendarNames.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { at, modulo } from "#engines/modulo.ts";

/** What 命法 reads in a birth: ten years of life go by in each branch. Ages are counted from 1. */
export interface LifeLimits {
  readonly age: number;
  /** 初限, 中限, 末限 */
  readonly stage: string;
  readonly yangNine: { readonly start: Branch; readonly startAge: number; readonly now: Branch };
  readonly hundredSix: {
    /** 受气数 and 受气干支, from which this one starts. */
    readonly qiNumber: number;
    readonly qi: SixtyCycle;
    readonly start: Branch;
    readonly startAge: number;
    readonly now: Branch;
    /** The branch of the year. */
    readonly minor: Branch;
    /** The first or the last year of its ten, and such a month of its year. */
    readonly isEdgeYear: boolean;
    readonly isEdgeMonth: boolean;
  };
}

/** Where a limit starts and at which age, by the stem: 甲 and 己 first. */
const STARTS = [
  ["午", 5],
  ["巳", 4],
  ["申", 1],
  ["亥", 3],
  ["寅", 2],
] as const;

const NUMBERS: Readonly<Record<string, number>> = { 水: 7, 火: 9, 木: 11, 金: 13, 土: 15 };

const numberOf = (pillar: SixtyCycle) =>
  [
    pillar.getHeavenStem().getElement().getName(),
    pillar.getEarthBranch().getElement().getName(),
    pillar.getSound().getName().slice(-1),
  ].reduce((sum, element) => sum + (NUMBERS[element] as number), 0);

interface Life {
  readonly pillars: FourPillars;
  readonly gender: number;
  readonly age: number;
  /** The month of the lunar calendar that runs now. */
  readonly month: number;
}

export function lifeLimits({ pillars, gender, age, month }: Life): LifeLimits {
  const [, monthPillar, day, hour] = pillars;
  /** Men go on, women go back. */
  const direction = gender === 1 ? -1 : 1;
  const move = (start: Branch, steps: number) => at(BRANCHES, BRANCHES.indexOf(start) + direction * steps);
  const limitFrom = (pillar: SixtyCycle) => {
    const [start, startAge] = at(STARTS, pillar.index);
    return { start, startAge, now: move(start, Math.ceil(Math.max(0, age - startAge) / 10)) };
  };
  const qiNumber = modulo(numberOf(day) + numberOf(hour) + 54, 60) + 1;
  const qi = new SixtyCycle(61 - qiNumber);
  const hundredSix = limitFrom(qi);
  const years = age - hundredSix.startAge;
  return {
    age,
    stage: age <= 25 ? "初限" : age <= 50 ? "中限" : "末限",
    yangNine: limitFrom(monthPillar),
    hundredSix: {
      qiNumber,
      qi,
      ...hundredSix,
      minor: move(hundredSix.start, -Math.max(0, years)),
      isEdgeYear: years > 0 && years % 10 <= 1,
      isEdgeMonth: month === 1 || month === 12,
    },
  };
}
