/*
 * Explains the named signs of a chart: the shensha on each pillar and the ten gods with their
 * places and shares. The functions spirits and tenGods look for a name in the question, including
 * older or shorter ones, and fall back to a table of everything when none is found. Both lean on
 * small lookups, pillarsWith for shensha and placesOf for gods, which other topics use as well.
 * Only known pillars are looked at, so an unknown birth hour adds nothing to the answers.
 */
import { type BaseChartColumn, baseChart, elementsOf, SHENSHA_NAMES, voidBranches } from "#engines/bazi/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { type Person, roleOf } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { bold, type Found, listed, type Talk, unsaid } from "../Talk.ts";

// What stands in the chart under a name of its own: shensha and ten gods.

const PILLARS = ["年柱", "月柱", "日柱", "时柱"];

/**
 * The list is cut to the number of known pillars, so with three known the hour column is dropped.
 * This relies on the known ones coming first, in the order year, month, day, hour.
 */
const columnsOf = ({ chart, gender, known }: Person): readonly BaseChartColumn[] =>
  baseChart(chart.pillars, gender, known).zhuList.slice(0, known.length);

/** The pillars that have a shensha. */
export const pillarsWith = (person: Person, name: string): string[] =>
  columnsOf(person).flatMap(({ shenSha }, place) => (shenSha.includes(name) ? [PILLARS[place] as string] : []));

/**
 * The order counts, since a reply names at most the first three that are present.
 */
const HELPERS = ["天乙贵人", "天德贵人", "月德贵人", "太极贵人", "文昌贵人", "福星贵人", "国印贵人"];

/** Other names that people use. */
const CALLED: Readonly<Record<string, string>> = { 桃花煞: "桃花", 咸池: "桃花", 旬空: "空亡", 孤辰寡宿: "孤辰" };

/** People should not be frightened with words of old. */
const GRIM = /孝服|探病|吊唁|血|病|死|灾|囚狱|孤单/;
/**
 * Unlike a split by full sentences, this also parts at "；", so one grim clause can be dropped
 * without losing its neighbours.
 */
const sentencesIn = (text: string) => text.match(/[^。；]+[。；]/g) ?? [];

/** What a shensha stands for, and what people once made of it; without rules that only experts read. */
function meaningOf(name: string): readonly [what: string, old: string] {
  // The middle paragraph is skipped here; spirits shows it among the steps instead.
  const [what = "", , old = ""] = paragraphsOf("hans", "shenSha", name) ?? [];
  // Takes the first clause that has no grim word. "主孤单；聪明好学。" gives "聪明好学。", and if every clause
  // is grim the result is empty.
  const [first = ""] = sentencesIn(old).filter((sentence) => !GRIM.test(sentence));
  // The stop goes from the meaning because it is put inside quotation marks, and a clause that
  // ended in "；" gets a proper stop.
  return [what.replace(/。$/, ""), first.replace(/；$/, "。")];
}

/**
 * The steps and facts list every known pillar whatever the question, and the replies from helpers
 * and voids receive them too.
 */
export function spirits(talk: Talk): Found {
  const { person, question, told } = talk;
  const columns = columnsOf(person);
  const steps = columns.map(({ shenSha }, place) => `${PILLARS[place]}：${shenSha.join("、") || "没有"}。`);
  const facts = [`神煞：${steps.join("")}`];
  // Stays undefined if no other name occurs; the empty key used below then finds nothing either.
  const alias = Object.keys(CALLED).find((name) => question.includes(name));
  // Full names come first, then the first two characters of a 贵人, so "天乙" finds 天乙贵人, and last the
  // other names.
  const name =
    SHENSHA_NAMES.find((each) => question.includes(each)) ??
    SHENSHA_NAMES.find((each) => each.endsWith("贵人") && question.includes(each.slice(0, 2))) ??
    CALLED[alias ?? ""];
  // Speaking of 贵人 without saying which one leads to the general answer on helpers.
  if (!name && question.includes("贵人")) return { ...helpers(talk), steps, facts };
  if (name === "空亡") return { ...voids(talk), steps, facts };
  if (name) {
    const places = pillarsWith(person, name);
    const [what, old] = meaningOf(name);
    const has = places.length > 0 ? `您有${name}，在${listed(places)}。` : `您的八字里没有${name}。`;
    // Decides which sentence leads: the meaning if that was asked, otherwise whether the person
    // has it. The other one follows.
    const asksMeaning = /什么意思|是什么|什么是|代表|是好是坏|好是坏/.test(question);
    const about = `古书的说法是“${what}”。`;
    return {
      answer: [
        bold(asksMeaning ? `${name}，古书的说法是“${what}”。` : has),
        " ",
        asksMeaning ? has : about,
        unsaid(told, old),
        places.length > 0 ? "" : unsaid(told, "没有也不缺什么，少一颗星不影响过日子。"),
      ].join(""),
      steps: [...steps, paragraphsOf("hans", "shenSha", name)?.[1] ?? ""].filter(Boolean),
      facts: [...facts, `${name}：${what}`],
    };
  }
  const rows = columns.map(
    ({ shenSha, tianGan, diZhi }, place) => `| ${PILLARS[place]} ${tianGan}${diZhi} | ${shenSha.join("、") || "无"} |`,
  );
  // A shensha on two pillars counts once, as the lead gives the number of kinds and not of finds.
  const names = [...new Set(columns.flatMap(({ shenSha }) => shenSha))];
  // The suggested question takes the first name found; with no shensha at all the list of
  // questions is empty.
  return {
    answer: `${bold(`您的八字里有${names.length}种神煞。`)} 名字有的吓人，说的多半只是脾气和喜好。想知道哪一个，直接问它的名字。\n\n| 四柱 | 神煞 |\n| --- | --- |\n${rows.join("\n")}`,
    steps: [`按年柱、月柱、日柱查了${SHENSHA_NAMES.length}种。`],
    facts,
    questions: names.slice(0, 1).map((each) => `${each}是什么意思？`),
  };
}

/** Those who help. */
function helpers({ person, question }: Talk): Found {
  const present = HELPERS.filter((name) => pillarsWith(person, name).length > 0);
  const advice = "常联系、先帮别人，贵人就多起来。";
  // Who the helpers are is answered before looking at the chart's stars, so the reply is the same
  // with or without them.
  if (question.includes("谁"))
    return {
      answer: `${bold("多半是比您年长几岁、肯说真话的人。")} 贵人不一定是大人物：老师、老同事、爽快的邻居都算。想想最近谁提醒过您一句不中听的话，先去谢谢他。`,
    };
  if (present.length === 0)
    return {
      answer: `${bold("命里没有现成的贵人星，帮手要靠自己处出来。")} 这不是坏事：从同事、老师、邻居里挑三个谈得来的，常走动，比等贵人可靠。`,
    };
  const names = present.slice(0, 3).join("、");
  return question.includes("遇不到")
    ? {
        answer: `${bold(`您命里带着${names}，不缺贵人，缺的多半是走动。`)} 贵人不会自己上门：每个月约一个比您懂行的人吃顿饭，带着具体的问题去。`,
      }
    : { answer: `${bold(`有，您命里带着${names}。`)} 贵人多半不是大人物，是肯跟您说真话、顺手拉一把的人。${advice}` };
}

/** The two branches that the day's ten leave out. */
function voids({ person }: Talk): Found {
  // Ten stems pair with ten of the twelve branches. For the day 甲子 the two left over are 戌 and 亥.
  const branches = Array.from(voidBranches(person.chart.pillars[2]));
  const places = pillarsWith(person, "空亡");
  return {
    answer: `${bold(`您的空亡是${branches.join("、")}。`)} ${places.length > 0 ? `${listed(places)}碰上了，` : "四柱里没有碰上，"}旧说落空的地方好事减一半，坏事也减一半。逢到这两个字的年份和日子，计划多留一点余地就行。`,
  };
}

type Group = "比劫" | "食伤" | "财星" | "官杀" | "印星";

/**
 * The keys must equal the shiShen names from elementsOf, because the share of a group is found by
 * comparing the two. The first god of each pair matters too: its text speaks for the whole group.
 */
const GROUPS: Readonly<Record<Group, readonly string[]>> = {
  比劫: ["比肩", "劫财"],
  食伤: ["食神", "伤官"],
  财星: ["正财", "偏财"],
  官杀: ["正官", "七杀"],
  印星: ["正印", "偏印"],
};

/** Other names of a group, and of one god. */
const ALSO: Readonly<Record<string, Group>> = {
  官星: "官杀",
  夫星: "官杀",
  官多: "官杀",
  妻星: "财星",
  财多: "财星",
  印多: "印星",
};
/**
 * Unlike the names above, these stand for a single god, so the answer then covers that god and not
 * its group.
 */
const OLD_NAMES: Readonly<Record<string, string>> = { 枭神: "偏印", 枭印: "偏印", 偏官: "七杀" };

/** Where the ten gods stand: those that show, and those that are hidden. */
export function placesOf({ chart, known }: Person, gods: readonly string[]) {
  // The gods are relations to the day stem, so each other stem is named by how it stands to this
  // one.
  const day = chart.pillars[2].getHeavenStem();
  const isSuch = (stem: typeof day) => gods.includes(day.getTenStar(stem).getName());
  // The position gives the name, so place 0 is 年 and place 2 is 日.
  const placed = known.map((pillar, place) => ({ pillar, place, name: "年月日时".charAt(place) }));
  // The day stem is left out of what shows, as it is the self and would count as 比肩 in every
  // chart. Its branch does count for what is hidden. A result might be 月干 as shown and 日支 as
  // hidden.
  return {
    shown: placed
      .filter(({ pillar, place }) => place !== 2 && isSuch(pillar.getHeavenStem()))
      .map(({ name }) => `${name}干`),
    hidden: placed
      .filter(({ pillar }) =>
        pillar
          .getEarthBranch()
          .getHideHeavenStems()
          .some((each) => isSuch(each.getHeavenStem())),
      )
      .map(({ name }) => `${name}支`),
  };
}

/** Pairs that people have heard frightening things about. */
const PAIRS: Readonly<Record<string, readonly [one: string, other: string, means: string]>> = {
  伤官见官: ["伤官", "正官", "嘴上不饶人，又要守规矩，两头容易打架"],
  官杀混杂: ["正官", "七杀", "两种管束一起来，不知道听谁的"],
};

export function tenGods({ person, question, told }: Talk): Found {
  const { wuXing } = elementsOf(person.chart.pillars, person.known);
  const shares = wuXing.map(({ shiShen, ratio }) => `${shiShen}${Math.round(ratio)}%`).join("，");
  const found = (lead: string, ...rest: string[]): Found => ({
    answer: `${bold(lead)} ${rest.join("")}`,
    steps: [selfStep(person), `${shares}。`],
    facts: [`十神比重：${shares}`],
  });
  // Pairs are tested first because 伤官见官 contains 伤官 and would otherwise be answered as a question
  // about that one god.
  const pair = Object.keys(PAIRS).find((name) => question.includes(name));
  if (pair) {
    const [one, other, means] = PAIRS[pair] as (typeof PAIRS)[string];
    // Both gods must show on a stem; one that is merely hidden in a branch does not make the pair.
    const isSo = [one, other].every((god) => placesOf(person, [god]).shown.length > 0);
    return found(
      isSo ? `有，天干上${one}和${other}都露出来了。` : `没有，${one}和${other}没有同时露在天干上。`,
      `${pair}说的是${means}。`,
      isSo ? "知道了就好办：要紧的话隔一晚再说，答应的事写下来。" : "古书把它说得重，其实遇到了也只是多费点口舌。",
    );
  }

  // A present-day name wins over an old one, and 偏官 is turned into 七杀.
  const god =
    Object.values(GROUPS)
      .flat()
      .find((name) => question.includes(name)) ??
    OLD_NAMES[Object.keys(OLD_NAMES).find((name) => question.includes(name)) ?? ""];
  const called = [...Object.keys(GROUPS), ...Object.keys(ALSO)].find((name) => question.includes(name)) ?? "";
  // A god decides its group. Without one, the word used is translated where needed, so 妻星 leads to
  // 财星, while the reply keeps saying 妻星.
  const group = (Object.keys(GROUPS) as Group[]).find((name) =>
    god ? GROUPS[name].includes(god) : name === (ALSO[called] ?? called),
  );
  // No name was recognised, so the reply shows all five groups, the heaviest first.
  if (!group) {
    const ranked = wuXing.toSorted((one, other) => other.ratio - one.ratio);
    const rows = ranked.map(
      ({ shiShen, name, ratio }) => `| ${shiShen} | ${name} | ${Math.round(ratio)}% | ${roleOf(person, name)} |`,
    );
    return found(
      `您的命盘里，${ranked[0]?.shiShen}最重。`,
      `十神说的是别的字和您的日主是什么关系，一共五组：\n\n| 十神 | 五行 | 比重 | 对您来说 |\n| --- | --- | --- | --- |\n${rows.join("\n")}`,
    );
  }

  const name = god ?? called;
  // One god is looked up alone, while a group looks for both of its gods.
  const gods = god ? [god] : GROUPS[group];
  const { shown, hidden } = placesOf(person, gods);
  const where =
    shown.length > 0
      ? `在${listed(shown)}露着${hidden.length > 0 ? `，${listed(hidden)}里也藏着` : ""}`
      : hidden.length > 0
        ? `不在明处，藏在${listed(hidden)}里`
        : "在您的八字里没有出现";
  // For a group the text of its first god is used, so 财星 is explained with the words for 正财. The
  // first sentence gives the meaning and the last the nature; if there is just one, it serves as
  // both.
  const sentences = paragraphsOf("hans", "zhuXing", gods[0] ?? "")?.[1]?.match(/[^。]+。/g) ?? [];
  const [meaning, nature] = [sentences[0] ?? "", sentences.at(-1) ?? ""];
  const share = wuXing.find(({ shiShen }) => shiShen === group);
  const ratio = Math.round(share?.ratio ?? 0);
  // Works on the rounded share, so 14.6 becomes 15 and counts as moderate. The share belongs to
  // the whole group even if a single god was asked for.
  const amount = ratio >= 30 ? "偏多" : ratio >= 15 ? "分量适中" : ratio > 0 ? "偏少" : "几乎没有";
  const isThere = shown.length + hidden.length > 0;
  // What is said of such people is left out if the god appears nowhere or its group weighs less
  // than 15%, since it would hardly fit.
  const typical = isThere && ratio >= 15 ? unsaid(told, `旧说这样的人${nature.replace(/^(为人|性情)/, "")}`) : "";
  // Comes before the test for amounts, because "财多怎么办" contains 多 but asks for advice.
  if (/怎么办/.test(question)) {
    const role = roleOf(person, share?.name ?? "");
    const isWelcome = role === "用神" || role === "喜神";
    return found(
      isWelcome ? `${name}对您有帮助，可以多用它。` : `不用补，${name}对您来说是${role}，多了反而累。`,
      `它占${ratio}%，${amount}。`,
      `${name}${meaning}${isWelcome ? "从这几样里挑一样，每天做一点。" : "少了它，就靠别的长处过日子。"}`,
    );
  }
  if (/旺|弱|多|少/.test(question))
    return found(
      `${amount}，${group}一共占${ratio}%。`,
      `${name}${where}。`,
      unsaid(told, `${name}${meaning}`),
      typical,
    );
  if (/什么意思|是什么|什么是|代表|什么叫/.test(question)) return found(`${name}${meaning}`, `它${where}。`, typical);
  return found(`${name}${where}。`, unsaid(told, `${name}${meaning}`), typical);
}
