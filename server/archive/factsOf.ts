import { lunarTimeText } from "#contract/archive.ts";
import type { JudgementChoices } from "#contract/judgements.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import {
  type FourPillars,
  judgementsOf,
  type Luck,
  luckOf,
  pillarColumn,
  SHENSHA_NAMES,
  shenshaOf,
  vigourIn,
} from "#engines/bazi/index.ts";
import { Element } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import { birthTimeOf, chartOf, type StoredRecord } from "../records/StoredRecord.ts";
import { placeInOrder } from "./nameOrder.ts";

/** The settings by which a chart is made and judged. Any other one leaves the facts as they are. */
export const RULES = [
  ...["ziShiWeiMing", "xinNianQiShi", "qiangRuoType", "deLing", "deDi", "deShi"],
  ...["congRuoRange", "ruoRange", "qiangRange", "congQiangRange"],
  ...["nianGanScore", "yueGanScore", "shiGanScore", "nianZhiScore", "yueZhiScore", "riZhiScore", "shiZhiScore"],
  ...["tiaoHou", "hanshuiNoMu", "shimuNoHuo", "dongtuNoJin", "lengjinNoShui"],
  ...["fenmuNoHuo", "liehuoNoTu", "zaotuNoJin", "cuijinNoShui", "geJuConfig"],
] as const satisfies readonly (keyof SettingConfig)[];
export type ChartRules = Pick<SettingConfig, (typeof RULES)[number]>;

/**
 * What the archive knows of a birth without charting it: how its row reads, and what it is found by. Of a birth without
 * a known hour that is what holds at every hour.
 */
export function factsOf(record: StoredRecord, rules: ChartRules) {
  const chart = chartOf(record, rules);
  const { pillars } = chart;
  const possible = record.hourUnknown ? allHours(pillars) : [pillars];
  const luck = luckOf(chart, record.gender);
  const { name, gender, identity = "", countryCode, provCode, cityCode, areaCode } = record;
  return {
    ...placeInOrder(name),
    ...{ name, gender, identity, countryCode, provCode, cityCode, areaCode },
    signs: signsOf(pillars).slice(0, record.hourUnknown ? -2 * SIGN : undefined),
    wxxqs: seasonStates(pillars),
    shensha: possible.map((each) => shenshaBits(shenshaIn(each, gender))).reduce((all, each) => all & each),
    ...agreed(possible.map((each) => judged(each, rules, record.judgements))),
    ...birthdayOf(record, chart.clock),
    luckStart: dateNumber(luck.start),
    suiYun: yearsOfOwnLuck(luck).join(),
  };
}
export type Facts = ReturnType<typeof factsOf>;

/** How many characters each of the eight signs takes: itself and its ten god, 己劫财. */
export const SIGN = 3;

/** The eight characters, stem and branch of each pillar, with their ten gods; a branch has that of its main stem. */
function signsOf(pillars: FourPillars): string {
  const day = pillars[2].getHeavenStem();
  return pillars
    .map((pillar, place) => {
      const { tianGan, diZhi, zhuXing, cangGanShiShen } = pillarColumn(pillar, day);
      return `${tianGan}${place === 2 ? "日主" : zhuXing}${diZhi}${cangGanShiShen[0]}`;
    })
    .join("");
}

/** The elements from the strongest in the season to the weakest. */
const seasonStates = ([, month]: FourPillars) =>
  Array.from("旺相休囚死", (state) =>
    Element.names.find((name) => vigourIn(month.getEarthBranch(), Element.fromName(name)) === state),
  ).join("");

/** One bit for each shensha of the chart. */
export const shenshaBits = (names: Iterable<string>): bigint =>
  [...names].reduce((bits, name) => bits | (1n << BigInt(SHENSHA_NAMES.indexOf(name))), 0n);

const shenshaIn = (pillars: FourPillars, gender: number) =>
  pillars.flatMap((pillar, place) => shenshaOf(pillar, pillars, gender, place));

/** Pattern and roles: those that the owner chose, else those by the rules. */
function judged(pillars: FourPillars, rules: ChartRules, choices: JudgementChoices) {
  const { geJu, xiJiList } = judgementsOf({ pillars }, rules, choices);
  const [xi = "", xiang = "", xian = "", chou = "", ji = ""] = xiJiList.map(({ wuXing }) => wuXing);
  return { geJu, xi, xiang, xian, chou, ji };
}

/** What all of them say; where they differ, nothing. */
const agreed = <Judged extends object>([first, ...others]: readonly Judged[]): Judged =>
  Object.fromEntries(
    Object.entries(first ?? {}).map(([key, value]) => [
      key,
      others.every((other) => other[key as keyof Judged] === value) ? value : "",
    ]),
  ) as Judged;

/** The same day with each of its double hours. */
const allHours = ([year, month, day, hour]: FourPillars): FourPillars[] =>
  Array.from({ length: 12 }, (_, i) => [year, month, day, hour.next(i - hour.getEarthBranch().index)]);

/** The birthday in the calendar of the record: as its row shows it, and by which it returns every year. */
function birthdayOf(record: StoredRecord, clock: WallTime) {
  const isLunar = record.calendarType === 1;
  const text = birthTimeOf(record, clock);
  const { month, day } = isLunar ? record : clock;
  return {
    birthday: isLunar ? lunarTimeText(text) : record.hourUnknown ? text.slice(0, 10) : text,
    anniversary: anniversary(isLunar, month, day),
  };
}

/** A day that returns every year. A leap month counts as the plain one. */
export const anniversary = (isLunar: boolean, month: number, day: number): string =>
  `${isLunar ? "农历" : "公历"}${month}-${day}`;

/** 2012-04-09 as 20120409, so that ten years are always the same distance. */
export const dateNumber = ({ year, month, day }: WallTime): number => 10_000 * year + 100 * month + day;

/** The years that have the pillar of their ten years of luck (岁运并临). */
const yearsOfOwnLuck = ({ periods }: Luck): number[] =>
  periods.flatMap(({ pillar, isSmall, startYear, endYear }) => {
    const year = startYear + modulo(pillar.index - (startYear - 4), 60);
    return !isSmall && year <= endYear ? [year] : [];
  });
