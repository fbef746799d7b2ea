/*
 * Tells whether a year offends 太岁 for a birth year, by comparing the earthly branches of the two.
 * `told` settles first whose animal and which year are meant, and gathers the offending years
 * among the next twelve; the readings then word their sentences from that one record.
 * `toTheLiving` goes around the readings about somebody's own years and turns away questions about
 * the dead, while the meaning of the words and the list of animals go without it.
 */
import {
  BRANCH_CLASHES,
  BREAKS,
  HARMS,
  isIn,
  PUNISHMENTS,
  pillarOfYear,
  runningYear,
  SELF_PUNISHMENTS,
} from "#engines/bazi/index.ts";
import { EarthBranch } from "#engines/kairal/index.ts";
import terms from "../data/terms.json" with { type: "json" };
import { yearAt } from "../moments.ts";
import { listed, namedIn, type Reading, type Readings, type Sentences, type Talk, tellingFrom } from "../Talk.ts";
import { beyondLife } from "../times/wordings.ts";
import { inTurn } from "../told.ts";

/** What the branch of a year does to that of a birth year, the strongest first. */
export function encounters(year: string, own: string): string[] {
  // One year can have several relations: a branch that meets itself gives 值, and 刑 as well if it
  // is among SELF_PUNISHMENTS. An empty list means that the year does not offend.
  return [
    year === own ? "值" : "",
    isIn(year, own, BRANCH_CLASHES) ? "冲" : "",
    isIn(year, own, PUNISHMENTS) || (year === own && SELF_PUNISHMENTS.includes(own)) ? "刑" : "",
    isIn(year, own, HARMS) ? "害" : "",
    isIn(year, own, BREAKS) ? "破" : "",
  ].filter(Boolean);
}

/**
 * The keys must be the very characters that `encounters` gives, since its results are looked up
 * here.
 */
export const MEANS: Readonly<Record<string, string>> = {
  值: "就是本命年，旧说变动多、心思杂",
  冲: "旧说变动多，搬家、换岗、出远门的事容易凑到一起",
  刑: "旧说容易和人较劲，话赶话",
  害: "旧说容易被小事绊住，帮忙的人也会添乱",
  破: "旧说计划容易改，花费零碎",
};
/**
 * 冲 becomes 冲太岁, and later code gets back to the key with charAt(0), so the keys must stay one
 * character long.
 */
const KINDS = Object.keys(MEANS).map((kind) => `${kind}太岁`);

/**
 * Mostly the two take turns by what the talk has told already. Readings that use ADVICE[0]
 * directly need the first, which speaks of wearing red and of paying.
 */
const ADVICE: readonly [string, string] = [
  "办法很平常：大的决定多想一晚，证件和合同收好，按时体检。红绳愿意戴就戴，不必花钱“化解”。",
  "每十二个人里就有一个和您一样，照样升职、结婚、过日子。留出余地就够了。",
];
/**
 * Ends in a ； and so needs a clause after it.
 */
const ONLY = "犯太岁只是说那一年的地支和出生年的地支合不来，";

/**
 * Stands in the order of EarthBranch.names, so that one index leads from branch to animal and
 * back. `animalOf` and `told` rely on this.
 */
const ANIMALS = EarthBranch.names.map((name) => EarthBranch.fromName(name).getZodiac().getName());

/** 属马, which is 肖马 in Hong Kong, and 马年出生. */
const CALLED: Readonly<Record<string, string>> = Object.fromEntries(
  ANIMALS.flatMap((animal) =>
    [`属${animal}`, `肖${animal}`, `${animal}年出生`, `${animal}年生`].map((name) => [name, animal]),
  ),
);

/** What an answer is made of. */
interface Known {
  readonly talk: Talk;
  /** The animal of a birth year, that is named or one's own. */
  readonly animal: string;
  /** 您, 属马的人 */
  readonly who: string;
  /**
   * Belongs to the animal above, so it is not the person's own branch when the question names
   * another animal.
   */
  readonly branch: string;
  /** The year that is asked about. */
  readonly year: number;
  /** What a year does to that animal. */
  readonly in: (year: number) => readonly string[];
  /** Of the next twelve years those that offend it. */
  readonly ahead: readonly number[];
}

/**
 * Takes the calendar year as a whole. That January still belongs to the year before is handled in
 * `untilSpring`.
 */
const branchOf = (year: number) => pillarOfYear(year).getEarthBranch().getName();
const animalOf = (year: number) => ANIMALS[EarthBranch.names.indexOf(branchOf(year))] ?? "";

const told = tellingFrom<Known>((talk) => {
  const { person, time, now } = talk;
  const thisYear = yearAt(now);
  // A question about 属马 is answered for everybody born in such a year. Without a named animal the
  // name is empty, CALLED has no such key, and the person's own animal is taken.
  const [name = ""] = namedIn(talk, Object.keys(CALLED));
  const own = person.chart.pillars[0].getEarthBranch().getZodiac().getName();
  const animal = CALLED[name] ?? own;
  const branch = EarthBranch.names[ANIMALS.indexOf(animal)] ?? "";
  // A time without a year of its own, like no time at all, falls back to this year.
  const known: Known = {
    ...{ talk, animal, branch, who: name ? `属${animal}的人` : "您" },
    year: time && "year" in time ? time.year : thisYear,
    // Compares with the branch settled above, so the sentences need only pass a year. The list
    // ahead starts with this year, and its twelve years in a row meet each of the twelve branches
    // once.
    in: (year) => encounters(branchOf(year), branch),
    ahead: Array.from({ length: 12 }, (_, i) => thisYear + i).filter(
      (year) => encounters(branchOf(year), branch).length > 0,
    ),
  };
  const found = known.in(known.year);
  const relation = found.length > 0 ? `与${branch}相${found.join("、")}` : `与${branch}没有冲刑害破`;
  return {
    known,
    steps: [`生年地支${branch}，属${animal}。`, `${known.year}年地支${branchOf(known.year)}，${relation}。`],
    facts: [`生肖${animal}，太岁：${known.ahead.map((year) => inWords(known, year)).join("，")}`],
  };
});

/** 2028年（刑、破） */
const inWords = (known: Known, year: number) => `${year}年（${known.in(year).join("、")}）`;

/** Whether a year offends the one of a birth, by its branch alone. */
export const taiSui: Readings = {
  "": toTheLiving(told((known) => (known.talk.time?.unit === "years" ? whichYears(known) : inYear(known)))),
  本命年: toTheLiving(told(ownYear)),
  照常: toTheLiving(
    told((known) => {
      // Asking about 本命年 by name gets the next such year; otherwise the answer tells when 太岁 is
      // next offended.
      if (namedIn(known.talk, ["本命年"]).length === 0)
        return [`照常就好，${ONLY}什么都不耽误。`, whenOf(known), ADVICE[0]];
      return ["照常就好，本命年只是属相轮到一回，什么都不耽误。", nextOwnYear(known), ADVICE[0]];
    }),
  ),
  化解: toTheLiving(
    told((known) => {
      const wears = /[戴穿绑挂]|[红手]绳|腰带|内裤|袜|符|谁[买送]|自己买|别人送/.test(known.talk.question);
      const lead = wears ? "喜欢就戴，戴什么、谁买的、放口袋里都行，图个心安。" : "不用专门化解，把日子过稳就是化解。";
      return [lead, `${ONLY}${ADVICE[0]}`, whenOf(known)];
    }),
  ),
  意思: told(meaning),
  属相: told(animals),
};

/** No year to come offends the dead; an animal that is named is everybody's. */
function toTheLiving(reading: Reading): Reading {
  return (talk) => {
    const { person, time, now } = talk;
    const isPast = time !== undefined && "year" in time && time.year < yearAt(now);
    // A past year may still be asked about for the dead, and so may an animal that is named.
    // Without a time isPast is false, so a plain question about somebody dead goes to
    // `beyondLife`.
    const isOfDead = person.isOver && !isPast && namedIn(talk, Object.keys(CALLED)).length === 0;
    return isOfDead ? beyondLife(talk) : reading(talk);
  };
}

/** Whether the year that is asked about offends it, or else which one will. */
function whenOf(known: Known): string {
  const { talk, who, year, ahead } = known;
  const [next] = ahead;
  // A time in the question calls for a verdict on that year. Without one, year is this year, so
  // the verdict also serves when this year is itself the next to offend.
  if (talk.time || !next || next === year) return verdictOn(known);
  return `${who}下一次是${inWords(known, next)}。`;
}

function nextOwnYear(known: Known): string {
  const { talk, who, ahead } = known;
  // A match is sure, because the twelve years ahead pass through every branch, including the one
  // that gives 值.
  const next = ahead.find((year) => known.in(year).includes("值"));
  return next === yearAt(talk.now) ? `${next}年就是${who}的本命年。` : `${who}下一个本命年是${next}年。`;
}

/** 2027年您不犯太岁。 */
const verdictOn = ({ who, year, ...known }: Known) => `${year}年${who}${known.in(year).join("、") || "不犯"}太岁。`;

/** In January the last year still runs, which whoever is in it has heard much of. */
function untilSpring({ talk: { now }, who, year, in: encountersIn }: Known): string {
  const found = encountersIn(year - 1);
  // True only for a question about the current calendar year, asked before the new year has begun
  // by `runningYear`. In January 2027, a question about 2027 also hears what 2026 still does.
  const runs = year === yearAt(now) && runningYear(now) < year;
  return runs && found.length > 0
    ? `立春以前还算${animalOf(year - 1)}年，${who}${found.join("、")}太岁，过了二月初就好。`
    : "";
}

function inYear(known: Known): Sentences {
  const { talk, branch, year, ahead } = known;
  const [first] = known.in(year);
  // Counted from the year asked about, not from now. For a year beyond the list nothing is found,
  // and the last sentence stays empty.
  const next = ahead.find((each) => each > year);
  // Advice on a year that has passed would be of no use, so it is left empty.
  const advice = year < yearAt(talk.now) ? "" : inTurn(ADVICE, talk.told);
  // The verdict names all relations, but only the first, which is the strongest, is explained.
  if (first) return [verdictOn(known), `${MEANS[first]}。`, advice];
  return [
    verdictOn(known),
    `${year}年的地支是${branchOf(year)}，和${branch}不冲不犯，照常过就好。`,
    untilSpring(known),
    next ? `下一次沾边的是${inWords(known, next)}。` : "",
  ];
}

/** 哪年冲太岁 */
function whichYears(known: Known): Sentences {
  const { talk, ahead } = known;
  const [wanted = ""] = namedIn(talk, KINDS);
  // The last test is needed when no kind is named: the empty string is never among the relations,
  // so without it no year would be kept.
  const years = ahead.filter((year) => known.in(year).includes(wanted.charAt(0)) || !wanted);
  // Holds something only when a kind is named, as otherwise years already takes in the whole list.
  // That is why the later years are listed in one case and the other kinds in the other.
  const rest = ahead.filter((year) => !years.includes(year));
  const some = (years: readonly number[]) => listed(years.map((year) => inWords(known, year)));
  const called = `${wanted || "犯太岁"}的年份`;
  return [
    years.length === 0
      ? "往后十二年里没有。"
      : years[0] === yearAt(talk.now)
        ? `${years[0]}年就是${called}。`
        : `下一个${called}是${years[0]}年。`,
    rest.length > 0
      ? `别的年份里，${some(rest)}也沾一点边。`
      : years.length > 1
        ? `再往后是${some(years.slice(1))}。`
        : "",
    inTurn(ADVICE, talk.told),
  ];
}

/** 明年是我的本命年吗, 我的本命年是哪年 */
function ownYear(known: Known): Sentences {
  const { talk, animal, who, year } = known;
  if (talk.time?.unit === "years") return [nextOwnYear(known), inTurn(ADVICE, talk.told)];
  const found = known.in(year);
  // Drops the verdict that `inYear` starts with, since the sentences below begin with a yes or no
  // of their own.
  const [, ...rest] = inYear(known);
  // 值 alone decides on a yes. A year that offends in another way is still answered with no, but
  // the offence is named along with it.
  if (found.includes("值")) return [`是的，${year}年${who}${found.join("、")}太岁。`, ...rest];
  const ofYear = animalOf(year);
  return found.length > 0
    ? [`不是，${year}年属${ofYear}，不过${who}${found.join("、")}太岁。`, ...rest]
    : [`不是，${year}年是${ofYear}年，${who === "您" ? who : "说的是"}属${animal}。`, ...rest];
}

/** 刑太岁和冲太岁哪个厉害 */
function meaning(known: Known): Sentences {
  // Several kinds in one question are explained side by side, which makes a comparison possible.
  // With none named, the general term is explained instead.
  const named = namedIn(known.talk, KINDS).map((name) => `${name}：${MEANS[name.charAt(0)]}。`);
  return [named.join("") || terms.own.太岁, "古人分值、冲、刑、害、破五种，值和冲重些，别的轻些。", verdictOn(known)];
}

/** 今年哪几个属相犯太岁 */
function animals({ talk, year, animal, who }: Known): Sentences {
  const [wanted = ""] = namedIn(talk, KINDS);
  // Tries all twelve branches against the year, whoever asks. A wanted kind keeps only the animals
  // with that relation; otherwise one relation of any kind is enough.
  const offended = EarthBranch.names
    .map((branch, place) => ({ name: ANIMALS[place] ?? "", found: encounters(branchOf(year), branch) }))
    .filter(({ found }) => (wanted ? found.includes(wanted.charAt(0)) : found.length > 0));
  const isAmong = offended.some(({ name }) => name === animal);
  return [
    `${year}年${wanted || "犯太岁"}的是属${listed(offended.map(({ name }) => name))}的人。`,
    wanted ? "" : `${offended.map(({ name, found }) => `${name}${found.join("、")}太岁`).join("，")}。`,
    `${who === "您" ? `您属${animal}，` : who}${isAmong ? "在里面，不用怕，照常过就好" : "不在里面"}。`,
  ];
}
