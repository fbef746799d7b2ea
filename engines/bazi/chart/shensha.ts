import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { KnownPillars } from "../birth/fourPillars.ts";
import { runsForward } from "../luck/runsForward.ts";
import { voidBranches } from "./pillarColumn.ts";
import { BRANCHES, STEMS } from "./pillarNames.ts";

/** A pillar that may have shensha, and the chart that decides on them. */
interface Seat {
  readonly pillar: string;
  readonly stem: string;
  readonly branch: string;
  /** 0 year to 3 hour for the chart's own pillars; nothing for one of a later time. */
  readonly place: number | undefined;
  readonly chart: KnownPillars;
  readonly stems: readonly string[];
  readonly branches: readonly string[];
  /** 0 for a man; nothing when it is not known. */
  readonly gender: number | undefined;
}

type Rule = (seat: Seat) => boolean;

const YEAR = 0;
const MONTH = 1;
const DAY = 2;
const HOUR = 3;

const anyOf =
  (...rules: Rule[]): Rule =>
  (seat) =>
    rules.some((rule) => rule(seat));

/** The branch is among those that the stem of the year or the day points at, 甲 to 癸. */
const fromStem = (of: number, row: string): Rule => {
  const targets = row.split(" ");
  return ({ stems, branch }) => targets[STEMS.indexOf(stems[of] as string)]?.includes(branch) === true;
};

/** The branch of another pillar is among those that the branch of the year or the day points at, 子 to 亥. */
const fromBranch = (of: number, row: string): Rule => {
  const targets = row.split(" ");
  return ({ branches, branch, place }) =>
    place !== of && targets[BRANCHES.indexOf(branches[of] as string)]?.includes(branch) === true;
};

const fromYearOrDay = (row: string): Rule => anyOf(fromBranch(YEAR, row), fromBranch(DAY, row));
const fromEitherStem = (row: string): Rule => anyOf(fromStem(YEAR, row), fromStem(DAY, row));

/** The branch of another pillar lies so many places on from that of the year or the month. */
const placesFrom =
  (of: number, ...steps: number[]): Rule =>
  ({ branches, branch, place }) => {
    const distance = BRANCHES.indexOf(branch) - BRANCHES.indexOf(branches[of] as string);
    return place !== of && steps.some((step) => (distance - step) % 12 === 0);
  };

/** The month's branch points at a stem, and in the middle months of the seasons at a branch. */
const fromMonth = (row: string): Rule => {
  const targets = row.split(" ");
  return ({ branches, pillar }) => pillar.includes(targets[BRANCHES.indexOf(branches[MONTH] as string)] as string);
};

/** The day itself has one of these pillars. */
const onDay =
  (pillars: string): Rule =>
  ({ place, pillar }) =>
    place === DAY && pillars.includes(pillar);

/** 0 spring to 3 winter, by the branch of the month. */
const seasonOf = ({ branches }: Seat) => Math.floor(((BRANCHES.indexOf(branches[MONTH] as string) + 10) % 12) / 3);

const onDayInSeason = (row: string): Rule => {
  const days = row.split(" ");
  return (seat) => onDay(days[seasonOf(seat)] as string)(seat);
};

/** Three stems in a row, read from the year on. */
const threeWonders: Rule = ({ stems, place = -1 }) => {
  const first = [0, 1].find((i) => ["甲戊庚", "乙丙丁", "壬癸辛"].includes(stems.slice(i, i + 3).join("")));
  return first !== undefined && place >= first && place < first + 3;
};

/** The three branches of each triad have the same virtues (德) and graces (秀); a chart needs one of both. */
const virtueAndGrace: Rule = ({ branches, stems, stem }) => {
  const triad = BRANCHES.indexOf(branches[MONTH] as string) % 4;
  const virtues = ["壬癸戊己", "庚辛", "丙丁", "甲乙"][triad] as string;
  const graces = ["丙辛甲己", "乙庚", "戊癸", "丁壬"][triad] as string;
  const shows = (wanted: string) => [...stems, stem].some((each) => wanted.includes(each));
  return shows(virtues) && shows(graces) && (virtues + graces).includes(stem);
};

/** By the season, or by the element in the na-yin of the year. */
const heavenlyChild: Rule = (seat) => {
  const { place, branch, chart } = seat;
  const element = chart[YEAR].getSound().getName().slice(-1);
  const byElement = { 金: "午卯", 木: "午卯", 水: "酉戌", 火: "酉戌", 土: "辰巳" }[element] ?? "";
  const bySeason = seasonOf(seat) % 2 === 0 ? "寅子" : "卯未辰";
  return (place === DAY || place === HOUR) && (bySeason + byElement).includes(branch);
};

/** The day and the hour stand on both sides of the day stem's 禄, which the chart must not show itself. */
const archedSalary: Rule = ({ place = -1, chart, branches }) => {
  const arched = { 癸亥癸丑: "子", 癸丑癸亥: "子", 丁巳丁未: "午", 己未己巳: "午", 戊辰戊午: "巳" }[
    `${chart[DAY]}${chart[HOUR]}`
  ];
  return place >= DAY && arched !== undefined && !branches.slice(YEAR, DAY).includes(arched);
};

/** Next to the branch that clashes with the year's, on the side that the direction of luck decides. */
const greatLoss: Rule = (seat) => {
  const { chart, gender } = seat;
  if (gender === undefined) return placesFrom(YEAR, 5, 7)(seat);
  return placesFrom(YEAR, runsForward(chart[YEAR], gender) ? 7 : 5)(seat);
};

/** In the order in which a pillar lists them. */
const rules: Readonly<Record<string, Rule>> = {
  天乙贵人: fromEitherStem("丑未 子申 亥酉 亥酉 丑未 子申 丑未 午寅 卯巳 卯巳"),
  太极贵人: fromEitherStem("子午 子午 卯酉 卯酉 辰戌丑未 辰戌丑未 寅亥 寅亥 巳申 巳申"),
  文昌贵人: fromEitherStem("巳 午 申 酉 申 酉 亥 子 寅 卯"),
  国印贵人: fromStem(DAY, "戌 亥 丑 寅 丑 寅 辰 巳 未 申"),
  天厨贵人: fromEitherStem("巳 午 巳 午 申 酉 亥 子 寅 卯"),
  福星贵人: fromEitherStem("寅子 卯丑 寅子 亥 申 未 午 巳 辰 卯丑"),
  天德贵人: fromMonth("巳 庚 丁 申 壬 辛 亥 甲 癸 寅 丙 乙"),
  月德贵人: fromMonth("壬 庚 丙 甲 壬 庚 丙 甲 壬 庚 丙 甲"),
  德秀贵人: virtueAndGrace,
  魁罡贵人: onDay("庚辰 庚戌 壬辰 戊戌"),
  三奇贵人: threeWonders,
  天罗地网: fromYearOrDay("- - - - 巳 辰 - - - - 亥 戌"),
  十恶大败: onDay("甲辰 乙巳 丙申 丁亥 戊戌 己丑 庚辰 辛巳 壬申 癸亥"),
  阴差阳错: onDay("丙子 丁丑 戊寅 辛卯 壬辰 癸巳 丙午 丁未 戊申 辛酉 壬戌 癸亥"),
  天德合: fromMonth("申 乙 壬 巳 丁 丙 寅 己 戊 亥 辛 庚"),
  月德合: fromMonth("丁 乙 辛 己 丁 乙 辛 己 丁 乙 辛 己"),
  十灵日: onDay("甲辰 乙亥 丙辰 丁酉 戊午 庚戌 庚寅 辛亥 壬寅 癸未"),
  六秀日: onDay("丙午 丁未 戊子 戊午 己丑 己未"),
  四废日: onDayInSeason("庚申,辛酉 壬子,癸亥 甲寅,乙卯 丙午,丁巳"),
  孤鸾煞: onDay("甲寅 乙巳 丙午 丁巳 戊午 戊申 辛亥 壬子"),
  童子煞: heavenlyChild,
  勾绞煞: placesFrom(YEAR, 3, -3),
  红艳煞: fromStem(DAY, "午申 午申 寅 未 辰 辰 戌 酉 子 申"),
  金舆: fromEitherStem("辰 巳 未 申 未 申 戌 亥 丑 寅"),
  学堂: fromStem(DAY, "亥 午 寅 酉 寅 酉 巳 子 申 卯"),
  词馆: ({ stems, pillar }) =>
    pillar === "庚寅 辛卯 乙巳 戊午 丁巳 庚午 壬申 癸酉 癸亥 壬戌".split(" ")[STEMS.indexOf(stems[DAY] as string)],
  禄神: fromStem(DAY, "寅 卯 巳 午 巳 午 申 酉 亥 子"),
  羊刃: fromStem(DAY, "卯 辰 午 未 午 未 酉 戌 子 丑"),
  飞刃: fromStem(DAY, "酉 戌 子 丑 子 丑 卯 辰 午 未"),
  流霞: fromStem(DAY, "酉 戌 未 申 巳 午 辰 卯 亥 寅"),
  驿马: fromYearOrDay("寅 亥 申 巳 寅 亥 申 巳 寅 亥 申 巳"),
  将星: fromYearOrDay("子 酉 午 卯 子 酉 午 卯 子 酉 午 卯"),
  华盖: fromYearOrDay("辰 丑 戌 未 辰 丑 戌 未 辰 丑 戌 未"),
  劫煞: fromYearOrDay("巳 寅 亥 申 巳 寅 亥 申 巳 寅 亥 申"),
  亡神: fromYearOrDay("亥 申 巳 寅 亥 申 巳 寅 亥 申 巳 寅"),
  桃花: fromYearOrDay("酉 午 卯 子 酉 午 卯 子 酉 午 卯 子"),
  灾煞: fromBranch(YEAR, "午 卯 子 酉 午 卯 子 酉 午 卯 子 酉"),
  孤辰: fromBranch(YEAR, "寅 寅 巳 巳 巳 申 申 申 亥 亥 亥 寅"),
  寡宿: fromBranch(YEAR, "戌 戌 丑 丑 丑 辰 辰 辰 未 未 未 戌"),
  天喜: fromBranch(YEAR, "酉 申 未 午 巳 辰 卯 寅 丑 子 亥 戌"),
  红鸾: fromBranch(YEAR, "卯 寅 丑 子 亥 戌 酉 申 未 午 巳 辰"),
  元辰: greatLoss,
  披麻: placesFrom(YEAR, -3),
  吊客: placesFrom(YEAR, -2),
  丧门: placesFrom(YEAR, 2),
  天医: placesFrom(MONTH, -1),
  血刃: fromBranch(YEAR, "戌 酉 申 未 午 巳 辰 卯 寅 丑 子 亥"),
  金神: ({ place, pillar }) => (place === DAY || place === HOUR) && ["乙丑", "己巳", "癸酉"].includes(pillar),
  九丑: onDay("戊子 戊午 壬子 壬午 乙卯 乙酉 己卯 己酉 辛卯 辛酉"),
  八专: onDay("甲寅 乙卯 丁未 戊戌 己未 庚申 辛酉 癸丑"),
  空亡: ({ chart, branch }) => voidBranches(chart[DAY]).includes(branch),
  天转: onDayInSeason("乙卯 丙午 辛酉 壬子"),
  地转: onDayInSeason("辛卯 戊午 癸酉 丙子"),
  天赦: onDayInSeason("戊寅 甲午 戊申 甲子"),
  五鬼: placesFrom(YEAR, 4),
  拱禄: archedSalary,
};

export const SHENSHA_NAMES = Object.keys(rules);

/**
 * The shensha that a pillar has in a chart. `place` says which pillar of the chart it is, 0 the year to 3 the hour;
 * one of a later time has none, and no shensha that only a birthday can have.
 */
export function shenshaOf(
  pillar: SixtyCycle,
  chart: KnownPillars,
  gender: number | undefined,
  place?: number,
): string[] {
  const seat: Seat = {
    pillar: pillar.getName(),
    stem: pillar.getHeavenStem().getName(),
    branch: pillar.getEarthBranch().getName(),
    place,
    gender,
    chart,
    stems: chart.map((each) => each.getHeavenStem().getName()),
    branches: chart.map((each) => each.getEarthBranch().getName()),
  };
  return SHENSHA_NAMES.filter((name) => rules[name]?.(seat));
}
