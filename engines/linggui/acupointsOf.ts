import { SixtyCycle } from "#engines/kairal/index.ts";

/** The numbers of the stems from 甲 on and of the branches from 子 on, when they stand for a day and for an hour. */
const DAY = { stems: [10, 9, 7, 8, 7, 10, 9, 7, 8, 7], branches: [7, 10, 8, 8, 10, 7, 7, 10, 9, 9, 10, 7] };
const HOUR = { stems: [9, 8, 7, 6, 5, 9, 8, 7, 6, 5], branches: [9, 8, 7, 6, 5, 4, 9, 8, 7, 6, 5, 4] };

/** All eight. */
export const ACUPOINTS = ["公孙", "申脉", "内关", "外关", "临泣", "列缺", "照海", "后溪"];
/** By the remainder, 0 being the whole divisor. */
const OF_REMAINDER = ["", "申脉", "照海", "外关", "临泣", "照海", "公孙", "后溪", "内关", "列缺"];
/** Five is the centre of the nine palaces. It lodges in 坤 for men and in 艮, where 内关 is, for women. */
const CENTRE = 5;

const numberOf = (pillar: SixtyCycle, { stems, branches }: typeof DAY) =>
  (stems[pillar.getHeavenStem().index] as number) + (branches[pillar.getEarthBranch().index] as number);

/** The acupoint of each double hour of a day from 子 on. The day is a running number, the gender 0 for men, 1 for women. */
export function acupointsOf(day: number, gender: number): string[] {
  const pillar = SixtyCycle.ofDay(day);
  const firstHour = new SixtyCycle(12 * pillar.getHeavenStem().index);
  const divisor = pillar.getHeavenStem().index % 2 === 0 ? 9 : 6;
  return Array.from({ length: 12 }, (_, hour) => {
    const rest = (numberOf(pillar, DAY) + numberOf(firstHour.next(hour), HOUR)) % divisor || divisor;
    return rest === CENTRE && gender === 1 ? "内关" : (OF_REMAINDER[rest] as string);
  });
}
