/*
 * Tells which shensha a birth has and what they mean. spirits gathers the names from the columns
 * of the known pillars, works out which one the question is about, and answers with that one, with
 * helpers, with voids, or with a table of them all. The steps and facts are built once in spirits
 * and laid over what helpers and voids return, so those two supply just the answer. The texts come
 * from paragraphsOf and pass through meaningOf, which leaves out grim sentences.
 */
import { type BaseChartColumn, baseChart, PILLAR_TITLES, SHENSHA_NAMES, voidBranches } from "#engines/bazi/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import type { Person } from "../Person.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";

/**
 * Cuts the columns down to the known pillars, so an unknown hour adds no shensha. Position
 * matters: callers use the index of a column to find its title.
 */
export const columnsOf = ({ chart, gender, known }: Person): readonly BaseChartColumn[] =>
  baseChart(chart.pillars, gender, known).zhuList.slice(0, known.length);

/** The pillars that have a shensha. */
export const pillarsWith = (person: Person, name: string): string[] =>
  columnsOf(person).flatMap(({ shenSha }, place) => (shenSha.includes(name) ? [PILLAR_TITLES[place] as string] : []));

/**
 * The order counts, because helpers names the first three that are present.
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

/** Other names that people use. */
const CALLED: Readonly<Record<string, string>> = { 桃花煞: "桃花", 咸池: "桃花", 旬空: "空亡", 孤辰寡宿: "孤辰" };

/** People should not be frightened with words of old. */
const GRIM = /孝服|探病|吊唁|血|病|死|灾|囚狱|孤单/;
/**
 * Each piece keeps its closing mark, and text after the last mark is lost: 甲；乙。丙 gives 甲； and 乙。
 */
const sentencesIn = (text: string) => text.match(/[^。；]+[。；]/g) ?? [];

/** What a shensha stands for, and what people once made of it; without rules that only experts read. */
export function meaningOf(name: string): readonly [what: string, old: string] {
  // The second paragraph is skipped here; spirits shows it among the steps instead.
  const [what = "", , old = ""] = paragraphsOf("hans", "shenSha", name) ?? [];
  // Takes the first sentence that is not grim, or an empty string if none is left.
  const [first = ""] = sentencesIn(old).filter((sentence) => !GRIM.test(sentence));
  // The meaning loses its full stop because it is put into longer sentences, while the old saying
  // stands alone and must end with one.
  return [what.replace(/。$/, ""), first.replace(/；$/, "。")];
}

export function spirits(talk: Talk): Found {
  const { person, question } = talk;
  const columns = columnsOf(person);
  const steps = columns.map(({ shenSha }, place) => `${PILLAR_TITLES[place]}：${shenSha.join("、") || "没有"}。`);
  // One shensha can sit in several pillars, so the names are made distinct before they are
  // counted.
  const names = [...new Set(columns.flatMap(({ shenSha }) => shenSha))];
  // Follow-up questions keep to those the person has and has not just asked about.
  const curious = CURIOUS.filter((each) => names.includes(each) && !question.includes(each)).map(
    (each) => `${each}是什么意思？`,
  );
  const facts = [`神煞：${steps.join("")}`];
  const alias = Object.keys(CALLED).find((name) => question.includes(name));
  // Full names are tried first, then the first two characters of a 贵人, so that 文昌 finds 文昌贵人, and
  // last the other names, so that 咸池 becomes 桃花.
  const name =
    SHENSHA_NAMES.find((each) => question.includes(each)) ??
    SHENSHA_NAMES.find((each) => each.endsWith("贵人") && question.includes(each.slice(0, 2))) ??
    CALLED[alias ?? ""];
  // A question about 贵人 in general names no single star, so it is caught here before the table
  // would answer it.
  if (!name && question.includes("贵人")) return { ...helpers(talk), steps, facts };
  if (name === "空亡") return { ...voids(talk), steps, facts };
  if (name) {
    const places = pillarsWith(person, name);
    const [what, old] = meaningOf(name);
    const has = places.length > 0 ? `您有${name}，在${listed(places)}。` : `您的八字里没有${name}。`;
    // Whoever asks for the meaning hears it first and then whether the chart has it; for others
    // the order is reversed.
    const asksMeaning = /什么意思|是什么|什么是|代表|是好是坏|好是坏/.test(question);
    const about = `${name}：${what}。`;
    return {
      answer: [
        bold(asksMeaning ? about : has),
        " ",
        asksMeaning ? has : about,
        old,
        places.length > 0 ? "" : "没有也不缺什么，少一颗星不影响过日子。",
      ].join(""),
      steps: [...steps, paragraphsOf("hans", "shenSha", name)?.[1] ?? ""].filter(Boolean),
      facts: [...facts, `${name}：${what}`],
      questions: curious.slice(0, 2),
    };
  }
  const rows = columns.map(
    ({ shenSha, tianGan, diZhi }, place) =>
      `| ${PILLAR_TITLES[place]} ${tianGan}${diZhi} | ${shenSha.join("、") || "无"} |`,
  );
  // The blank line before the table is needed for Markdown to recognise it.
  return {
    answer: `${bold(`您的八字里有${names.length}种神煞。`)} 名字有的吓人，说的大多是脾气和喜好。想知道哪一个，直接问它的名字。\n\n| 四柱 | 神煞 |\n| --- | --- |\n${rows.join("\n")}`,
    steps: [`按年柱、月柱、日柱查了${SHENSHA_NAMES.length}种。`],
    facts,
    questions: curious.slice(0, 3),
  };
}

/** Those who help. */
function helpers({ person, question }: Talk): Found {
  const present = HELPERS.filter((name) => pillarsWith(person, name).length > 0);
  const advice = "常联系、先帮别人，贵人就多起来。";
  // Who the helper might be is answered alike for everyone, before the stars are considered.
  if (question.includes("谁"))
    return {
      answer: `${bold("多半是比您年长几岁、肯说真话的人。")} 贵人不一定是大人物：老师、老同事、爽快的邻居都算。想想最近谁提醒过您一句不中听的话，先去谢谢他。`,
    };
  if (present.length === 0)
    return {
      answer: `${bold("命里没有现成的贵人星，帮手要靠自己处出来。")} 这不是坏事：从同事、老师、邻居里挑三个谈得来的，常走动，比等贵人可靠。`,
    };
  const names = present.slice(0, 3).join("、");
  // Having no star has returned above, so this can say that helpers are not lacking.
  return question.includes("遇不到")
    ? {
        answer: `${bold(`您命里带着${names}，不缺贵人，缺的多半是走动。`)} 贵人不会自己上门：每个月约一个比您懂行的人吃顿饭，带着具体的问题去。`,
      }
    : { answer: `${bold(`有，您命里带着${names}。`)} 贵人多半不是大人物，是肯跟您说真话、顺手拉一把的人。${advice}` };
}

/** The two branches that the day's ten leave out. */
function voids({ person }: Talk): Found {
  // Ten stems run along twelve branches, so each run of ten days leaves two over. For a 甲子 day
  // these are 戌 and 亥.
  const branches = Array.from(voidBranches(person.chart.pillars[2]));
  const places = pillarsWith(person, "空亡");
  return {
    answer: `${bold(`您的空亡是${branches.join("、")}。`)} ${places.length > 0 ? `${listed(places)}碰上了，` : "四柱里没有碰上，"}旧说落空的地方好事减一半，坏事也减一半。逢到这两个字的年份和日子，计划多留一点余地就行。`,
  };
}
