/*
 * Gives each label its star at one moment: the pillars of year and month and the life palace pick
 * characters out of rows of star names. The resulting record is then either turned round, into the
 * labels of one star, or joined with that of a later moment into a table. Its key order is the
 * order of display, so the entries must be put in by that sequence.
 */
import type { FourPillars } from "#engines/bazi/index.ts";
import { BRANCHES, type Branch } from "#engines/calendarNames.ts";
import { HeavenStem } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import type { StarName } from "./names.ts";
import { governorOf, STEM_SCHEMES } from "./schemes.ts";
import { HORSES, SALARIES } from "./shensha.ts";
import { BY_LIFE_PALACE, BY_MONTH, BY_YEAR_BRANCH, BY_YEAR_STEM } from "./transformationRows.ts";
import type { ZhengyuFlow } from "./ZhengyuChart.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

/** 化曜: the star of each label at one moment, the labels in the order in which a star lists them. */
export type Transformations = Readonly<Record<string, StarName>>;

type StemLabel = keyof typeof BY_YEAR_STEM;

/** Two schools name the ten relations to the stem of the year. */
const GUOLAO: readonly StemLabel[] = ["天禄", "天暗", "天福", "天耗", "天荫", "天贵", "天刑", "天印", "天囚", "天权"];
/**
 * Places do not pair with GUOLAO in every year: in a 甲 year 水 has 天刑 and 七杀, both seventh, but for
 * the birth of 2001 in the chart test it has 天权, tenth, and 劫财, second.
 */
const TIANGUAN: readonly StemLabel[] = ["比肩", "劫财", "食神", "伤官", "偏才", "正财", "七杀", "天官", "枭神", "印绶"];
const OF_BOTH: readonly StemLabel[] = ["文星", "魁星", "官星", "生官", "印星", "催官", "禄神", "喜神", "科名"];
/** These stay with the birth. */
const OF_LIFE = ["职元", "局主", "天经", "地纬", "天元", "地元", "人元"];

export function transformationsOf(
  [year, month]: FourPillars,
  lifePalace: Branch,
  { huayao, tianganHuayao }: Pick<ZhengyuRules, "huayao" | "tianganHuayao">,
): Transformations {
  const stem = year.index % 10;
  const life = BRANCHES.indexOf(lifePalace);
  // The stem of the life palace, counted from 寅, so that 子 and 丑 come last. For 甲 and 子 it is 0 +
  // 2 + 10 = 12, in a round of ten 丙; without the modulo it would be 0, 甲.
  const lifeStem = new HeavenStem(2 * stem + 2 + modulo(life - 2, 12));
  const byLife = (rows: readonly string[]) => rows[stem % rows.length]?.charAt(life);
  // Exchanges a star for the one at the same place in the chosen scheme. A star that scheme 0
  // lacks has index -1, for which charAt gives an empty string, and so it stays itself.
  const inScheme = (star: string) => STEM_SCHEMES[tianganHuayao].charAt(STEM_SCHEMES[0].indexOf(star)) || star;
  const ofSchools: readonly StemLabel[] = huayao === 1 ? [...TIANGUAN, ...GUOLAO] : [...GUOLAO, ...TIANGUAN, "天嗣"];
  return Object.fromEntries([
    ...[...ofSchools, ...OF_BOTH].map((label) => [label, inScheme(BY_YEAR_STEM[label].charAt(stem))]),
    ["科甲", governorOf(BRANCHES[(life + 6) % 12])],
    ...Object.entries(BY_YEAR_BRANCH).map(([label, row]) => [label, row.charAt(year.index % row.length)]),
    ["寿元", year.getSound().getName().slice(-1)],
    ["禄元", governorOf(SALARIES.charAt(stem))],
    ["马元", governorOf(HORSES.charAt(year.index % 4))],
    ["值难", BY_MONTH.charAt(month.index % 12)],
    ["职元", byLife(BY_LIFE_PALACE.职元)],
    ["局主", byLife(BY_LIFE_PALACE.局主)],
    ["天经", lifeStem.getElement().getName()],
    ["地纬", byLife(BY_LIFE_PALACE.地纬)],
    ["天元", BY_YEAR_STEM.天禄.charAt(lifeStem.index)],
    ["地元", byLife(BY_LIFE_PALACE.地元)],
    ["人元", byLife(BY_LIFE_PALACE.人元)],
  ]);
}

export const labelsOf = (transformations: Transformations, star: StarName): string[] =>
  Object.keys(transformations).filter((label) => transformations[label] === star);

/** Birth and later moment side by side, by the names of the chosen school. */
export function transformationTable(
  natal: Transformations,
  flow: Transformations,
  { huayao }: Pick<ZhengyuRules, "huayao">,
): ZhengyuFlow["table"] {
  // 生官 gets no row, though labelsOf still lists it.
  const ofStem = [...(huayao === 1 ? TIANGUAN : GUOLAO), ...OF_BOTH.filter((label) => label !== "生官")];
  const ofYear = [...Object.keys(BY_YEAR_BRANCH), "科甲", "寿元", "禄元", "马元", "值难"];
  // The rows of life repeat the natal star, whatever the later record holds for them.
  return [
    ...[...ofStem, ...ofYear].map((label) => [label, natal[label], flow[label]] as [string, StarName, StarName]),
    ...OF_LIFE.map((label) => [label, natal[label], natal[label]] as [string, StarName, StarName]),
  ];
}
