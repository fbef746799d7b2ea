import type { Judged } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";

/** The numbers of the elements on the river chart: an odd and an even one each. */
const RIVER_CHART: Readonly<Record<string, readonly [odd: number, even: number]>> = {
  水: [1, 6],
  火: [7, 2],
  木: [3, 8],
  金: [9, 4],
  土: [5, 10],
};

/** Those of the elements that do somebody good; a yang day has the odd ones. */
export const luckyNumbers = (day: SixtyCycle, { xiJiList }: Judged): (number | undefined)[] =>
  ["用神", "喜神"].map((role) => {
    const element = xiJiList.find(({ title }) => title === role)?.wuXing ?? "";
    return RIVER_CHART[element]?.[day.index % 2];
  });
