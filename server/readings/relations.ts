/*
 * Answers questions about how the stems and branches of a birth relate, and about the stems that
 * its branches hide. One path first collects every tag of the birth's own pillars, then looks in
 * the question for two stems, a pair of branches or a single kind of relation, and falls back to
 * the full list when none of these fits. The other path lists hidden stems, either of the branches
 * named in the question or of the birth itself. Both return the pillars as a step and the full
 * listing as a fact.
 */
import { BRANCH_CLASHES, BREAKS, COMBINED_BRANCHES, HARMS, natalTags, PUNISHMENTS } from "#engines/bazi/index.ts";
import { EarthBranch, HeavenStem } from "#engines/kairal/index.ts";
import phrases from "./data/phrases.json" with { type: "json" };
import { type Found, listed, namedIn, type Sentences, type Talk } from "./Talk.ts";

// What the stems and branches of a birth have to do with each other, and what a branch hides.

/** Its branches stand in any order. */
interface Kind {
  readonly pairs: readonly string[];
  readonly means: string;
}

/**
 * Each key must stay a single character: it is the ending of the names in PAIRS, and branchPair
 * cuts it off again as the last character to look up its meaning here.
 */
const KINDS: Readonly<Record<string, Kind>> = {
  冲: { pairs: BRANCH_CLASHES, means: "冲说的是变动和奔波" },
  合: { pairs: COMBINED_BRANCHES, means: "合说的是牵连和投缘" },
  刑: { pairs: PUNISHMENTS, means: "刑说的是自己和自己较劲" },
  害: { pairs: HARMS, means: "害说的是容易有误会" },
  破: { pairs: BREAKS, means: "破说的是小的改动和花费" },
};

/** Other names that people ask for, and the kind that they are of. */
const GROUPS: Readonly<Record<string, string>> = {
  三合: "合",
  六合: "合",
  半合: "合",
  三会: "合",
  三刑: "刑",
  六冲: "冲",
  六害: "害",
};

/** Six pairs of branches. */
const isOfSix = (name: string) => name.startsWith("六");

/** 丑未冲, which people write 丑未相冲 too. */
const PAIRS = Object.entries(KINDS).flatMap(([kind, { pairs }]) =>
  pairs.flatMap((pair) => [`${pair}${kind}`, `${pair}相${kind}`]),
);

/** 甲木 */
export const STEMS = HeavenStem.names.map((name) => `${name}${HeavenStem.fromName(name).getElement()}`);

const NO_FATE = "八字里有它们很平常，不分好坏。";

/** What the stems and branches of a birth have to do with each other. */
export function relations(talk: Talk): Found {
  const { known } = talk.person;
  const { stems, branches } = natalTags(known);
  const own = { stems: stems.map(({ name }) => name), branches: branches.map(({ name }) => name) };
  // An empty listing counts as false, so a birth without tags among its stems or branches still
  // gets a whole sentence.
  const all = `天干${listed(own.stems) || "各自安静"}；地支${listed(own.branches) || "各自安静"}。`;
  // A specific answer replaces lead and rest, while steps and facts below carry the full listing
  // either way.
  const [lead, ...rest] = aboutNamed(talk, own, all) ?? [all, `${KINDS.冲?.means}，${KINDS.合?.means}。`, NO_FATE];
  return { lead, rest, steps: [`四柱${known.join(" ")}。`, all], facts: [all] };
}

interface Own {
  readonly stems: readonly string[];
  readonly branches: readonly string[];
}

/** 癸水和丙火合不合, 丑未相冲什么意思, 我八字里有没有三合局; nothing for 天干地支有什么冲合刑害. */
function aboutNamed(talk: Talk, own: Own, all: string): Sentences | undefined {
  // The order of the checks goes from narrow to wide: two stems, then a pair of branches, then a
  // bare kind. A single stem is not enough and falls through to the next check.
  const [one, other] = namedIn(talk, STEMS);
  if (one && other) return stemPair(one.charAt(0), other.charAt(0));
  const [pair] = namedIn(talk, PAIRS);
  if (pair) return branchPair(pair, own.branches);
  const [kind, another] = namedIn(talk, [...Object.keys(GROUPS), ...Object.keys(KINDS)]);
  // Two kinds in one question, such as 冲 and 合, give undefined, so that relations answers with
  // everything.
  return kind && !another ? ofKind(kind, own, all) : undefined;
}

function stemPair(one: string, other: string): Sentences {
  // Both stems are looked for inside each pair, so the order in which they were asked about does
  // not matter.
  const isPair = phrases.stemPairs.split(" ").some((pair) => pair.includes(one) && pair.includes(other));
  return [
    `${one}和${other}${isPair ? "相合，旧说彼此投缘" : "不在五合里，谈不上合也谈不上冲"}。`,
    `天干五合是${phrases.stemPairs.replaceAll(" ", "、")}。两个人处不处得来，不在这两个字里。`,
  ];
}

function branchPair(named: string, own: readonly string[]): Sentences {
  // Destructuring takes the first two characters and the next line the last one, so 丑未冲 and 丑未相冲
  // both give 丑, 未 and 冲.
  const [one = "", other = ""] = named;
  const kind = named.slice(-1);
  const isOwn = own.some((name) => name.includes(one) && name.includes(other) && name.endsWith(kind));
  return [
    `${one}和${other}相${kind}，${KINDS[kind]?.means}。`,
    isOwn ? "您的八字里就有这一对。" : "您的八字里没有这一对。",
    NO_FATE,
  ];
}

function ofKind(name: string, { stems, branches }: Own, all: string): Sentences {
  // The mapped kind only picks the meaning. The search below keeps the asked name except for the
  // groups of six: 三合 needs a tag that contains 三合, while 六合 takes three-character branch tags
  // that end in 合.
  const kind = GROUPS[name] ?? name;
  // 寅亥合 is one of the six.
  const found = isOfSix(name)
    ? branches.filter((each) => each.length === 3 && each.endsWith(kind))
    : [...stems, ...branches].filter((each) => each.includes(name));
  return [
    found.length > 0 ? `您的八字里有${listed(found)}。` : `您的八字里没有${name}。`,
    `${KINDS[kind]?.means}。`,
    NO_FATE,
    found.length > 0 ? "" : `有的是：${all}`,
  ];
}

const hiddenIn = (branch: string) =>
  EarthBranch.fromName(branch)
    .getHideHeavenStems()
    .map((each) => `${each}${each.getHeavenStem().getElement()}`)
    .join("、");

/** 巳中藏干有哪些 */
export function hiddenStems(talk: Talk): Found {
  const { known } = talk.person;
  // Branches named in the question take precedence; without one, those of the known pillars are
  // used.
  const named = namedIn(talk, EarthBranch.names);
  const names = named.length > 0 ? named : known.map((pillar) => pillar.getEarthBranch().getName());
  // The set keeps a branch that stands in two pillars from being listed twice.
  const all = `${[...new Set(names)].map((name) => `${name}里藏着${hiddenIn(name)}`).join("；")}。`;
  return {
    lead: all,
    rest: ["排在前面的是本气，力量最大；藏干平时不露面，走到同一个天干的年份才显出来。"],
    steps: [`四柱${known.join(" ")}。`],
    facts: [all],
  };
}
