/*
 * Turns conditions written as Chinese phrases into functions and asks them about a birth. Each
 * phrase is matched against a list of forms, and the captured characters become the arguments of
 * its check. patternsOf then gathers the stars and the degree of life into one table by name and
 * keeps the patterns whose conditions hold.
 */
import { atFirstUse } from "#engines/atFirstUse.ts";
import { BRANCHES, type Branch } from "#engines/calendarNames.ts";
import { STARS } from "./names.ts";
import { BAD_PATTERNS, GOOD_PATTERNS } from "./patternConditions.ts";
import type { Spot, ZhengyuChart } from "./ZhengyuChart.ts";

type Place = Pick<Spot, "mansion" | "palace">;

interface Sky extends Pick<ZhengyuChart, "pillars" | "lunar" | "isDay"> {
  /** The stars by their names, and 命, the degree of life. */
  readonly places: Readonly<Record<string, Place>>;
}
type Rule = (sky: Sky) => boolean;

const SEASONS: Readonly<Record<string, string>> = { 春: "寅卯辰", 夏: "巳午未", 秋: "申酉戌", 冬: "亥子丑" };

/**
 * The cast hides a missing name: a phrase about a star that was not handed in throws here instead
 * of failing to hold.
 */
const palaceOf = ({ places }: Sky, name: string) => (places[name] as Place).palace;
const mansionOf = ({ places }: Sky, name: string) => (places[name] as Place).mansion;

/**
 * The star counts itself, hence 1. Only the eleven of STARS are counted, so 升 or 华 in the same
 * palace does not disturb it.
 */
const isAlone = (sky: Sky, name: string) =>
  STARS.filter((star) => palaceOf(sky, star) === palaceOf(sky, name)).length === 1;

const isBornIn = ({ pillars }: Sky, branches: string) => branches.includes(BRANCHES[pillars[1].index % 12] as Branch);

/** All that a condition is made of. */
const phrases: readonly [phrase: RegExp, holds: (sky: Sky, one: string, others: string) => boolean][] = [
  [/^(.)在(.+?)[二三四]?宫$/, (sky, star, palaces) => palaces.includes(palaceOf(sky, star))],
  [/^(.)在(.+?)[二三四]?宿$/, (sky, star, mansions) => mansions.includes(mansionOf(sky, star))],
  [/^(.)与(.+)同宫$/, (sky, star, others) => [...others].every((each) => palaceOf(sky, each) === palaceOf(sky, star))],
  [/^(.)与(.)同宿$/, (sky, star, other) => mansionOf(sky, star) === mansionOf(sky, other)],
  [/^(.+?)各?独居一宫$/, (sky, stars) => [...stars].every((star) => isAlone(sky, star))],
  [/^([昼夜])生$/, ({ isDay }, time) => isDay === (time === "昼")],
  [/^(不?)生于(.+)月$/, (sky, not, months) => isBornIn(sky, months) === !not],
  [
    /^(不?)生于(.+)季$/,
    (sky, not, seasons) => isBornIn(sky, Array.from(seasons, (each) => SEASONS[each]).join("")) === !not,
  ],
  [/^生于初六至廿五$/, ({ lunar }) => lunar.getDay() >= 6 && lunar.getDay() <= 25],
  [/^生于廿六至初五$/, ({ lunar }) => lunar.getDay() >= 26 || lunar.getDay() <= 5],
];

/**
 * The first form that fits wins. 不生于夏季 yields 不 and 夏, so the rule is false for a month 甲午, whose
 * branch lies in 巳午未.
 */
function ruleOf(phrase: string): Rule {
  for (const [form, holds] of phrases) {
    const [found, one = "", others = ""] = form.exec(phrase) ?? [];
    if (found) return (sky) => holds(sky, one, others);
  }
  // A misspelt condition stops the reading of the tables and is not quietly taken as unmet.
  throw new RangeError(phrase);
}

const readConditions = (patterns: Readonly<Record<string, string>>) =>
  Object.entries(patterns).map(([name, condition]) => {
    // Alternatives must be parted first, because their mark contains the comma too. 日在午宫，昼生，或月在未宫
    // becomes two ways: the first needs both phrases, the second only the Moon in 未.
    const ways = condition.split("，或").map((way) => way.split("，").map(ruleOf));
    return { name, holds: (sky: Sky) => ways.some((rules) => rules.every((rule) => rule(sky))) };
  });

const rules = atFirstUse(() => ({ good: readConditions(GOOD_PATTERNS), bad: readConditions(BAD_PATTERNS) }));

interface Stars extends Omit<Sky, "places"> {
  readonly stars: readonly (Place & { readonly name: string })[];
  readonly life: Place;
}

/** 星格: the patterns that the eleven stars of a birth make. */
export function patternsOf({ stars, life, ...birth }: Stars): ZhengyuChart["patterns"] {
  const sky = { ...birth, places: Object.fromEntries([...stars.map((star) => [star.name, star]), ["命", life]]) };
  const { good, bad } = rules();
  const namesOf = (patterns: typeof good) => patterns.filter(({ holds }) => holds(sky)).map(({ name }) => name);
  return { good: namesOf(good), bad: namesOf(bad) };
}
