import type { HeavenStem } from "#engines/kairal/index.ts";
import type { FourPillars } from "../birth/fourPillars.ts";
import { elementOfGroup, groupOf } from "../chart/tenGodGroups.ts";
import { groupOfMonth } from "./groupOfMonth.ts";
import { isStrong, leaderOf, type Standing } from "./Standing.ts";
import { pointsOf } from "./tenGodWeights.ts";

/** Patterns by the ten god of the month, then those of charts that give themselves to one element. */
export const PATTERNS = [
  ...["正官格", "七杀格", "正印格", "偏印格", "正财格", "偏财格", "食神格", "伤官格", "建禄格", "阳刃格"],
  ...["曲直格", "炎上格", "稼穑格", "从革格", "润下格", "从旺格", "从强格", "从财格", "从杀格", "从儿格"],
] as const;

interface JudgedPattern {
  readonly pattern: string;
  readonly reason: string;
}

/** How the pattern is taken in the month of one branch. */
interface MonthRule {
  /** 1 by the main stem of the branch, 2 by the one that shows; what follows counts with 2 only. */
  readonly type: number;
  /** The middle and the residual stem show: 1 the middle one, 2 the heavier. */
  readonly benBuTouZhongYuTou: number;
  /** None shows: 1 first looks for what the branch is the tomb of. */
  readonly muKu: number;
  /** None shows: 1 the main stem, 2 the heaviest. */
  readonly cangGanBuTou: number;
}

const MONTHS = ["zi", "chou", "yin", "mao", "chen", "si", "wu", "wei", "shen", "you", "xu", "hai"] as const;

/** As the settings of a person have it; the switches are 1 on, 0 off. */
export type PatternRules = Readonly<Record<(typeof MONTHS)[number], MonthRule>> &
  Readonly<Record<"yueLingSanHeBianGe" | "yueLingSanHuiBianGe" | "zhuanWangGe" | "congRuoGe", number>>;

export const SURRENDERS = { 财星: "从财格", 官杀: "从杀格", 食伤: "从儿格" } as const;
const DOMINATIONS = { 木: "曲直格", 火: "炎上格", 土: "稼穑格", 金: "从革格", 水: "润下格" } as const;
/** What each branch is the tomb of. */
const TOMBS: Readonly<Record<string, string>> = { 辰: "水", 未: "木", 戌: "火", 丑: "金" };
/** Day stem and month in which its own element is a blade. */
export const BLADES: readonly string[] = ["甲卯", "丙午", "庚酉", "壬子"];
export const isBlade = ([, month, day]: FourPillars, blades = BLADES) =>
  blades.includes(`${day.getHeavenStem()}${month.getEarthBranch()}`);

export const patternOf = (standing: Standing, rules: PatternRules): JudgedPattern =>
  surrender(standing, rules) ??
  domination(standing, rules) ??
  transformation(standing.pillars, rules) ??
  byMonth(standing, rules);

function surrender(standing: Standing, { congRuoGe }: PatternRules): JudgedPattern | undefined {
  if (standing.side !== "从弱" || congRuoGe !== 1) return undefined;
  const leader = leaderOf(standing);
  return { pattern: SURRENDERS[leader], reason: `日主从弱，${pointsOf(standing.weights, leader)}最重` };
}

function domination(standing: Standing, { zhuanWangGe }: PatternRules): JudgedPattern | undefined {
  if (zhuanWangGe !== 1 || !isStrong(standing)) return undefined;
  const { pillars, side, weights } = standing;
  const day = pillars[2].getHeavenStem();
  const enemy = elementOfGroup(day, "官杀");
  const own = ownGroup(pillars);
  const signs = pillars.flatMap((pillar) => [pillar.getHeavenStem(), pillar.getEarthBranch()]);
  if (own && !signs.some((sign) => !own.includes(sign.getName()) && sign.getElement().equals(enemy)))
    return {
      pattern: DOMINATIONS[day.getElement().getName() as keyof typeof DOMINATIONS],
      reason: `地支${own}与日主同气，局外不见${enemy}`,
    };
  if (side !== "从强") return undefined;
  const [seals, kin] = [pointsOf(weights, "印星"), pointsOf(weights, "比劫")];
  return weights("印星") > weights("比劫")
    ? { pattern: "从强格", reason: `日主从强，${seals}重于${kin}` }
    : { pattern: "从旺格", reason: `日主从强，${kin}不轻于${seals}` };
}

/** The branches that are of the day stem's element together, the month's among them. */
function ownGroup(pillars: FourPillars): string | undefined {
  const element = pillars[2].getHeavenStem().getElement();
  const branches = pillars.map((pillar) => pillar.getEarthBranch());
  if (element.getName() === "土")
    return branches.every((branch) => branch.getElement().equals(element)) ? branches.join("") : undefined;
  const group = groupOfMonth(pillars);
  return group?.element.equals(element) ? group.members : undefined;
}

function transformation(pillars: FourPillars, rules: PatternRules): JudgedPattern | undefined {
  const group = groupOfMonth(pillars);
  if (!group || rules[group.kind === "三合" ? "yueLingSanHeBianGe" : "yueLingSanHuiBianGe"] !== 1) return undefined;
  const { element } = group;
  const stem = showing(pillars).find((each) => each.getElement().equals(element));
  return named(
    pillars,
    stem ?? group.middle.getHideHeavenStemMain(),
    `月令${group.kind}${element}局${stem ? "，透" : "，取"}`,
  );
}

function byMonth({ pillars, weights }: Standing, rules: PatternRules): JudgedPattern {
  const branch = pillars[1].getEarthBranch();
  const rule = rules[MONTHS[branch.index] as (typeof MONTHS)[number]];
  const hidden = branch.getHideHeavenStems().map((each) => each.getHeavenStem());
  const [main, ...others] = hidden as [HeavenStem, ...HeavenStem[]];
  const shown = showing(pillars);
  const weightOf = (stem: HeavenStem) => weights(groupOf(pillars[2].getHeavenStem(), stem.getElement()));
  const heavier = (stems: readonly HeavenStem[]) =>
    stems.reduce((best, stem) => (weightOf(stem) > weightOf(best) ? stem : best));
  const shows = (stem: HeavenStem) => shown.some((each) => each.equals(stem));

  if (rule.type !== 2) return named(pillars, main, "取本气");
  if (shows(main)) return named(pillars, main, "透本气");
  const [one, other] = others.filter(shows);
  if (one) return named(pillars, other && rule.benBuTouZhongYuTou === 2 ? heavier([one, other]) : one, "透");
  const buried = rule.muKu === 1 && shown.find((stem) => stem.getElement().getName() === TOMBS[branch.getName()]);
  if (buried) return named(pillars, buried, "墓库透");
  return rule.cangGanBuTou === 2
    ? named(pillars, heavier(hidden), "藏干不透，取最重之")
    : named(pillars, main, "藏干不透，取本气");
}

/** The stems beside the day's, the nearest first. */
export const showing = ([year, month, , hour]: FourPillars) =>
  [month, hour, year].map((pillar) => pillar.getHeavenStem());

/** The pattern has the name of the ten god. */
function named(pillars: FourPillars, stem: HeavenStem, how: string): JudgedPattern {
  const [, month, day] = pillars;
  const god = day.getHeavenStem().getTenStar(stem).getName();
  const isOwn = god === "比肩" || god === "劫财";
  return {
    pattern: isOwn ? (isBlade(pillars) ? "阳刃格" : "建禄格") : `${god}格`,
    reason: `生于${month.getEarthBranch()}月，${how}${stem}${stem.getElement()}，为${god}`,
  };
}
