import { BLADES, isBlade, showing } from "./patternOf.ts";
import { isStrong, type Standing } from "./Standing.ts";
import { heaviest, pointsOf } from "./tenGodWeights.ts";

/** Which ten gods set the tone of a chart together. */
export const COMBINATIONS = [
  ...["官印相生", "杀印相生", "财官相生", "财滋弱杀", "食神生财", "伤官生财", "食神制杀", "伤官驾杀", "伤官配印"],
  ...["羊刃驾杀", "官杀混杂", "伤官见官", "枭神夺食", "比劫夺财", "财星坏印", "杀重身轻"],
] as const;

interface JudgedCombination {
  readonly combination: string;
  readonly reason: string;
}

/** Each group stands for its heavier half, of equals the first. */
const HALVES = {
  食伤: ["食神", "伤官"],
  财星: ["财星"],
  官杀: ["正官", "七杀"],
  印星: ["正印", "偏印"],
} as const;

/** Pairs in any order. 食神 has no name together with 正官 or 正印. */
const NAMES: Readonly<Record<string, string>> = {
  正官正印: "官印相生",
  正官偏印: "官印相生",
  七杀正印: "杀印相生",
  七杀偏印: "杀印相生",
  财星正印: "财星坏印",
  财星偏印: "财星坏印",
  伤官正印: "伤官配印",
  伤官偏印: "伤官配印",
  食神偏印: "枭神夺食",
  食神七杀: "食神制杀",
  伤官七杀: "伤官驾杀",
  伤官正官: "伤官见官",
  食神财星: "食神生财",
  伤官财星: "伤官生财",
  财星正官: "财官相生",
  财星七杀: "杀重身轻",
};

export function combinationOf(standing: Standing): JudgedCombination {
  const { pillars, weights } = standing;
  const heads = (["食伤", "财星", "官杀", "印星"] as const)
    .toSorted((a, b) => weights(b) - weights(a))
    .map((group) => ({ group, god: heaviest(weights, HALVES[group]), points: pointsOf(weights, group) }));
  const [first] = heads as [(typeof heads)[number]];

  if (first.god === "七杀" && isBlade(pillars, [...BLADES, "戊午"]))
    return { combination: "羊刃驾杀", reason: `${first.points}最重，月令为刃` };
  const shown = showing(pillars).map((stem) => pillars[2].getHeavenStem().getTenStar(stem).getName());
  if (first.group === "官杀" && HALVES.官杀.every((half) => shown.includes(half)))
    return { combination: "官杀混杂", reason: `${first.points}最重，正官与七杀并透` };
  if (first.group === "财星" && isStrong(standing) && weights("财星") < weights("比劫"))
    return { combination: "比劫夺财", reason: `${first.points}，不及${pointsOf(weights, "比劫")}` };

  const pairsOf = (some: typeof heads) =>
    some.flatMap((one, i) => some.slice(i + 1).map((other) => [one, other] as const));
  // What a chart does not have sets no tone, unless nothing else has a name.
  const present = heads.filter(({ group }) => weights(group) > 0);
  for (const [one, other] of [...pairsOf(present), ...pairsOf(heads)]) {
    const name = NAMES[one.god + other.god] ?? NAMES[other.god + one.god];
    const combination = name === "杀重身轻" && isStrong(standing) ? "财滋弱杀" : name;
    if (combination) return { combination, reason: `${one.points}，${other.points}` };
  }
  throw new Error("of four gods some pair always has a name");
}
