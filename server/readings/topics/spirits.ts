/*
 * Answers questions about the shensha of a birth: which pillars hold them, what they stand for and
 * who is said to help. Most readings first try `named`, which answers when the question, or the
 * talk it goes on from, names a shensha, and take a general answer when that gives undefined. On
 * that path `namedBy` turns popular names into full ones, `pillarsWith` finds them in the columns
 * of the known pillars, and `meaningOf` picks the milder wording from the paragraphs. A question
 * that names 空亡 leaves the path for an answer of its own.
 */
import { type BaseChartColumn, baseChart, PILLAR_TITLES, SHENSHA_NAMES, voidBranches } from "#engines/bazi/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import type { Person } from "../Person.ts";
import { asksWhetherGood, type Found, goingOn, ledBy, listed, namedIn, type Readings, type Talk } from "../Talk.ts";

/**
 * Cuts the columns to the number of known pillars, so with three known the fourth column tells
 * nothing. Callers use the index of a column as its place in PILLAR_TITLES, so the order must stay
 * as it is.
 */
export const columnsOf = ({ chart, gender, known }: Person): readonly BaseChartColumn[] =>
  baseChart(chart.pillars, gender, known).zhuList.slice(0, known.length);

/** The pillars that have a shensha. */
export const pillarsWith = (person: Person, name: string): string[] =>
  columnsOf(person).flatMap(({ shenSha }, place) => (shenSha.includes(name) ? [PILLAR_TITLES[place] as string] : []));

/**
 * The order counts: helpersOf keeps the first three of these that a birth has, so earlier names
 * win.
 */
export const HELPERS = ["天乙贵人", "天德贵人", "月德贵人", "太极贵人", "文昌贵人", "福星贵人", "国印贵人"];

/** What people like to hear more about. */
const CURIOUS = [
  "桃花",
  "驿马",
  "华盖",
  "天乙贵人",
  "将星",
  "文昌贵人",
  "红鸾",
  "天喜",
  "金舆",
  "太极贵人",
  "福星贵人",
];

/** Whoever asks about these has been frightened with their names, or is to pay for it. */
const FRIGHTENING = /煞|刃|罗地网|十恶|差阳错|四废|亡神|孤辰|寡宿|元辰|披麻|吊客|丧门|九丑|[天地]转|五鬼|流霞/;

/** People should not be frightened with words of old. */
const GRIM = /孝服|探病|吊唁|血|病|死|灾|囚狱|孤单/;
/**
 * Keeps the closing mark on each sentence. A tail without 。 or ； is dropped: 甲；乙。丙 gives 甲； and
 * 乙。, and a text without either mark gives an empty list.
 */
const sentencesIn = (text: string) => text.match(/[^。；]+[。；]/g) ?? [];

/** What a shensha stands for, and what people once made of it; without rules that only experts read. */
export function meaningOf(name: string): readonly [what: string, old: string] {
  // The first paragraph is the meaning and the third the old saying. The second is skipped here,
  // as `named` shows it among its steps. A name without paragraphs gives two empty strings.
  const [what = "", , old = ""] = paragraphsOf("hans", "shenSha", name) ?? [];
  // When every sentence holds a grim word, first stays empty and the meaning stands alone.
  const [first = ""] = sentencesIn(old).filter((sentence) => !GRIM.test(sentence));
  // The meaning loses its 。 because `named` adds one after it. The old sentence may have been cut
  // at a ；, so that becomes a 。 to let it end a paragraph.
  return [what.replace(/。$/, ""), first.replace(/；$/, "。")];
}

/** What people call a shensha, and its name. */
const NAMES: Readonly<Record<string, string>> = {
  ...Object.fromEntries(SHENSHA_NAMES.map((name) => [name, name])),
  ...Object.fromEntries(SHENSHA_NAMES.filter((name) => name.endsWith("贵人")).map((name) => [name.slice(0, 2), name])),
  ...{ 桃花煞: "桃花", 咸池: "桃花", 旬空: "空亡", 童子命: "童子煞" },
};

/** Whoever asks so wants to hear of all of them. */
const OF_ALL = /神煞|别的|哪些|哪几|几[个种]|贵人/;

/**
 * Gives full names without repeats: 咸池 and 桃花煞 in one question both become 桃花, and the set keeps
 * one.
 */
function namedBy(talk: Talk): string[] {
  const names = Object.keys(NAMES);
  const own = namedIn(talk, names);
  // The talk before is looked at only when the question names nothing and does not ask for all.
  // Without the second test, 有哪些神煞 after a question about 桃花 would be answered with 桃花 again.
  const found = own.length > 0 || OF_ALL.test(talk.question) ? own : namedIn(goingOn(talk), names);
  return [...new Set(found.map((name) => NAMES[name] ?? name))];
}

/** Which shensha a birth has, what they stand for, and who helps. */
export const spirits: Readings = {
  "": (talk) => named(talk) ?? overview(talk),
  // The flag puts the explanation before the sentence on whether the birth has it.
  意思: (talk) => named(talk, true) ?? overview(talk),
  贵人: (talk) => named(talk) ?? helpers(talk),
  贵人是谁: (talk) =>
    named(talk) ?? {
      ...basisOf(talk.person),
      lead: "多半是比您年长几岁、肯说真话的人。",
      rest: ["贵人不一定是大人物：老师、老同事、爽快的邻居都算。", "想想最近谁提醒过您一句不中听的话，先去谢谢他。"],
    },
  遇不到贵人: (talk) => named(talk) ?? missedHelpers(talk),
};

/** On what answers rest. */
function basisOf(person: Person) {
  // The same lines serve as steps and, joined, as one fact, so the two cannot differ. A pillar
  // without shensha says 没有 instead of ending after the colon.
  const steps = columnsOf(person).map(
    ({ shenSha }, place) => `${PILLAR_TITLES[place]}：${shenSha.join("、") || "没有"}。`,
  );
  return { steps, facts: [`神煞：${steps.join("")}`] };
}

/** Whether somebody has the shensha that a question names, and what they stand for. */
function named(talk: Talk, isMeaningFirst = false): Found | undefined {
  const { person } = talk;
  const names = namedBy(talk);
  // Undefined, not an empty answer, is what lets the ?? in the readings go on to their general
  // answer.
  if (names.length === 0) return undefined;
  // 空亡 takes over the whole answer, even beside other names, because its answer is built from the
  // two void branches and not from the paragraphs alone.
  if (names.includes("空亡")) return voids(talk);
  const { steps, facts } = basisOf(person);
  const meanings = names.map((name) => ({ name, text: meaningOf(name) }));
  const about = meanings.map(({ name, text: [what] }) => `${name}：${what}。`);
  // Runs parallel to about, so that an explanation and its old sentence can be joined by their
  // place.
  const old = meanings.map(({ text: [, old] }) => old);
  const has = whether(person, names);
  // True only when none of the names is found. With 丧门 present and 吊客 absent it is false, and the
  // closing speaks as to somebody who has them.
  const isMissing = names.every((name) => pillarsWith(person, name).length === 0);
  // When the meaning comes first, the presence opens the rest and the old sentences follow one by
  // one. Otherwise the presence leads, and each explanation is joined with its old sentence.
  const found = {
    lead: isMeaningFirst ? about.join("") : has,
    rest: [
      ...(isMeaningFirst ? [has, ...old] : about.map((text, place) => text + old[place])),
      closing(names, isMissing),
    ],
    steps: [...steps, ...names.flatMap((name) => paragraphsOf("hans", "shenSha", name)?.[1] ?? [])],
    facts: [...facts, ...about],
    questions: curiousOf(talk).slice(0, 2),
  };
  return ledBy(asksWhetherGood(talk.question) ? "神煞不分好坏，说的是脾气和喜好。" : "", found);
}

function closing(names: readonly string[], isMissing: boolean): string {
  // One frightening name is enough to choose this closing for all the names. 丧门 in a birth gives
  // 名字吓人，日子照常过，不必花钱“化解”。 A harmless name that is present gets no closing at all.
  if (names.some((name) => FRIGHTENING.test(name)))
    return `${isMissing ? "没有就不用惦记，更" : "名字吓人，日子照常过，"}不必花钱“化解”。`;
  return isMissing ? "没有也不缺什么，少一颗星不影响过日子。" : "";
}

/** 您有丧门，在日柱。您的八字里没有吊客。 */
function whether(person: Person, names: readonly string[]): string {
  // A name that is found gets a sentence of its own, while the missing ones share a single
  // sentence at the end. The empty strings vanish in the join.
  const placed = names.map((name) => ({ name, places: pillarsWith(person, name) }));
  const missing = placed.flatMap(({ name, places }) => (places.length > 0 ? [] : [name]));
  return [
    ...placed.map(({ name, places }) => (places.length > 0 ? `您有${name}，在${listed(places)}。` : "")),
    missing.length > 0 ? `您的八字里没有${listed(missing)}。` : "",
  ].join("");
}

/** 华盖是什么意思？ */
function curiousOf(talk: Talk): string[] {
  const names = columnsOf(talk.person).flatMap(({ shenSha }) => shenSha);
  const asked = namedBy(talk);
  // Filtering CURIOUS, and not the shensha of the birth, gives the questions a fixed order and
  // offers a shensha that stands in two pillars only once. What was just asked is left out, and
  // callers cut the list to two or three.
  return CURIOUS.filter((each) => names.includes(each) && !asked.includes(each)).map((each) => `${each}是什么意思？`);
}

/**
 * A shensha that stands in two pillars counts once in the lead but shows in both rows of the
 * table.
 */
function overview(talk: Talk): Found {
  const columns = columnsOf(talk.person);
  return {
    ...basisOf(talk.person),
    lead: `您的八字里有${new Set(columns.flatMap(({ shenSha }) => shenSha)).size}种神煞。`,
    rest: ["名字有的吓人，说的大多是脾气和喜好。", "想知道哪一个，直接问它的名字。"],
    table: {
      head: ["四柱", "神煞"],
      rows: columns.map(({ shenSha, tianGan, diZhi }, place) => [
        `${PILLAR_TITLES[place]} ${tianGan}${diZhi}`,
        shenSha.join("、") || "无",
      ]),
    },
    steps: [`按年柱、月柱、日柱查了${SHENSHA_NAMES.length}种。`],
    questions: curiousOf(talk).slice(0, 3),
  };
}

/**
 * An empty list sends both `helpers` and `missedHelpers` to the answer without a helper, so
 * neither joins an empty list into its lead.
 */
const helpersOf = (person: Person) => HELPERS.filter((name) => pillarsWith(person, name).length > 0).slice(0, 3);

const withoutHelper = (person: Person): Found => ({
  ...basisOf(person),
  lead: "命里没有现成的贵人星，帮手要靠自己处出来。",
  rest: ["这不是坏事：从同事、老师、邻居里挑三个谈得来的，常走动，比等贵人可靠。"],
});

/** Those who help. */
function helpers({ person }: Talk): Found {
  const names = helpersOf(person);
  if (names.length === 0) return withoutHelper(person);
  return {
    ...basisOf(person),
    lead: `有，您命里带着${names.join("、")}。`,
    rest: ["贵人多半不是大人物，是肯跟您说真话、顺手拉一把的人。", "常联系、先帮别人，贵人就多起来。"],
  };
}

function missedHelpers({ person }: Talk): Found {
  const names = helpersOf(person);
  if (names.length === 0) return withoutHelper(person);
  return {
    ...basisOf(person),
    lead: `您命里带着${names.join("、")}，不缺贵人，缺的多半是走动。`,
    rest: ["贵人不会自己上门：每个月约一个比您懂行的人吃顿饭，带着具体的问题去。"],
  };
}

/** The two branches that the day's ten leave out. */
function voids({ person }: Talk): Found {
  // The two branches in the lead follow from the day pillar alone, so they are told even when no
  // pillar meets them. These places only choose how the next sentence begins.
  const places = pillarsWith(person, "空亡");
  return {
    ...basisOf(person),
    lead: `您的空亡是${Array.from(voidBranches(person.chart.pillars[2])).join("、")}。`,
    rest: [
      `${places.length > 0 ? `${listed(places)}碰上了，` : "四柱里没有碰上，"}旧说落空的地方好事减一半，坏事也减一半。`,
      "逢到这两个字的年份和日子，计划多留一点余地就行。",
    ],
  };
}
