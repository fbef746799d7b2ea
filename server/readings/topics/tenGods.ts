import { elementsOf } from "#engines/bazi/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { sentencesOf } from "../../explain/sentencesOf.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { type Person, roleOf } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";

type Group = "比劫" | "食伤" | "财星" | "官杀" | "印星";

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
const OLD_NAMES: Readonly<Record<string, string>> = { 枭神: "偏印", 枭印: "偏印", 偏官: "七杀" };

/** Where the ten gods stand: those that show, and those that are hidden. */
export function placesOf({ chart, known }: Person, gods: readonly string[]) {
  const day = chart.pillars[2].getHeavenStem();
  const isSuch = (stem: typeof day) => gods.includes(day.getTenStar(stem).getName());
  const placed = known.map((pillar, place) => ({ pillar, place, name: "年月日时".charAt(place) }));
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

export function tenGods({ person, question }: Talk): Found {
  const { wuXing } = elementsOf(person.chart.pillars, person.known);
  const shares = wuXing.map(({ shiShen, ratio }) => `${shiShen}${Math.round(ratio)}%`).join("，");
  const found = (lead: string, ...rest: string[]): Found => ({
    answer: `${bold(lead)} ${rest.join("")}`,
    steps: [selfStep(person), `${shares}。`],
    facts: [`十神比重：${shares}`],
  });
  const pair = Object.keys(PAIRS).find((name) => question.includes(name));
  if (pair) {
    const [one, other, means] = PAIRS[pair] as (typeof PAIRS)[string];
    const isSo = [one, other].every((god) => placesOf(person, [god]).shown.length > 0);
    return found(
      isSo ? `有，天干上${one}和${other}都露出来了。` : `没有，${one}和${other}没有同时露在天干上。`,
      `${pair}说的是${means}。`,
      isSo ? "知道了就好办：要紧的话隔一晚再说，答应的事写下来。" : "古书把它说得重，其实遇到了也只是多费点口舌。",
    );
  }

  const god =
    Object.values(GROUPS)
      .flat()
      .find((name) => question.includes(name)) ??
    OLD_NAMES[Object.keys(OLD_NAMES).find((name) => question.includes(name)) ?? ""];
  const called = [...Object.keys(GROUPS), ...Object.keys(ALSO)].find((name) => question.includes(name)) ?? "";
  const group = (Object.keys(GROUPS) as Group[]).find((name) =>
    god ? GROUPS[name].includes(god) : name === (ALSO[called] ?? called),
  );
  if (!group) {
    const ranked = wuXing.toSorted((one, other) => other.ratio - one.ratio);
    const rows = ranked.map(
      ({ shiShen, name, ratio }) => `| ${shiShen} | ${name} | ${Math.round(ratio)}% | ${roleOf(person, name)} |`,
    );
    return found(
      `您的命盘里，${ranked[0]?.shiShen}最重。`,
      `十神一共五组，各占多少、合不合您用，都在表里：\n\n| 十神 | 五行 | 比重 | 对您来说 |\n| --- | --- | --- | --- |\n${rows.join("\n")}`,
    );
  }

  const name = god ?? called;
  const gods = god ? [god] : GROUPS[group];
  const { shown, hidden } = placesOf(person, gods);
  const where =
    shown.length > 0
      ? `在${listed(shown)}露着${hidden.length > 0 ? `，${listed(hidden)}里也藏着` : ""}`
      : hidden.length > 0
        ? `不在明处，藏在${listed(hidden)}里`
        : "在您的八字里没有出现";
  const sentences = sentencesOf(paragraphsOf("hans", "zhuXing", gods[0] ?? "")?.[1] ?? "");
  const [meaning, nature] = [sentences[0] ?? "", sentences.at(-1) ?? ""];
  const share = wuXing.find(({ shiShen }) => shiShen === group);
  const ratio = Math.round(share?.ratio ?? 0);
  const amount = ratio >= 30 ? "偏多" : ratio >= 15 ? "分量适中" : ratio > 0 ? "偏少" : "几乎看不见";
  const isThere = shown.length + hidden.length > 0;
  const typical = isThere && ratio >= 15 ? `旧说这样的人${nature.replace(/^(为人|性情)/, "")}` : "";
  if (/怎么办/.test(question)) {
    const role = roleOf(person, share?.name ?? "");
    const isWelcome = role === "用神" || role === "喜神";
    return found(
      isWelcome ? `${name}对您有帮助，可以多用它。` : `不用补，${name}对您来说是${role}，多了反而累。`,
      `它占${ratio}%，${amount}。`,
      `${name}${meaning}${isWelcome ? "从这几样里挑一样，每天做一点。" : "少了它，就靠别的长处过日子。"}`,
    );
  }
  const use = phrases.groups[group];
  if (/旺|弱|多|少/.test(question))
    return found(`${amount}，${group}一共占${ratio}%。`, `${name}${where}。`, `${name}${meaning}`, typical, use);
  if (/什么意思|是什么|什么是|代表|什么叫/.test(question))
    return found(`${name}${meaning}`, `它${where}。`, typical, use);
  return found(`${name}${where}。`, `${name}${meaning}`, typical, use);
}
