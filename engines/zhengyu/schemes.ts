import { BRANCHES, type Branch } from "#engines/calendarNames.ts";
import type { StarName } from "./names.ts";
import type { Spot, ZhengyuChart } from "./ZhengyuChart.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

/** 天干化曜: the star that each stem transforms, 甲 to 癸, in the ways that a person can choose from. */
export const STEM_SCHEMES = [
  "火孛木金土月水炁计罗",
  "火孛木金土月水炁罗计",
  "火孛木金土华水炁计罗",
  "火孛木金土华水炁罗计",
  "火计木华土孛水罗金炁",
  "金计木罗土孛水华火炁",
] as const;

/** 宫主星: the star that rules each palace, 子 to 亥. */
export const GOVERNOR_SCHEMES = [
  "土土木火金水日月水金火木",
  "计土木火金水日月孛华罗炁",
  "炁土木火金水日月计孛罗华",
] as const;

export const governorOf = (branch: string | undefined, scheme: ZhengyuRules["gongzhuXing"] = 0): StarName =>
  GOVERNOR_SCHEMES[scheme].charAt(BRANCHES.indexOf(branch as Branch)) as StarName;

/** The governors of all palaces, each with the mansion that it stands in. */
export const governorsOf = (
  { gongzhuXing }: Pick<ZhengyuRules, "gongzhuXing">,
  spotOf: (star: StarName) => Pick<Spot, "mansion">,
) =>
  Object.fromEntries(
    BRANCHES.map((branch) => {
      const star = governorOf(branch, gongzhuXing);
      return [branch, { star, mansion: spotOf(star).mansion }];
    }),
  ) as ZhengyuChart["governors"];

const elements: Readonly<Record<string, string>> = {
  华: "金",
  海: "木",
  冥: "火",
  天: "土",
  计: "土",
  罗: "火",
  孛: "水",
  炁: "木",
};

/** The element of a star as its colour shows it; Sun, Moon and the planets stand for themselves. */
export const elementOfStar = (star: string): string => elements[star] ?? star;
