/*
 * Answers questions about learning from the share of 印星 in a birth and from the stars 文昌贵人, 学堂 and
 * 词馆. `natureOf` turns these into a gift, a help and the steps behind them; the general reading
 * adds the good years, and the readings for a child and for a subject build on it.
 */
import { cardsOf, tradesOf } from "../cards.ts";
import { elementAs } from "../Person.ts";
import { partOfLife, toParents } from "../partOfLife.ts";
import { selfStep } from "../reasons.ts";
import { ledBy, type Readings, type Talk } from "../Talk.ts";
import { goodYears } from "../times/wordings.ts";
import { pillarsWith } from "./spirits.ts";

const general = partOfLife("学业", (talk) => {
  const { gift, help, steps } = natureOf(talk);
  return {
    lead: gift,
    rest: [help, goodYears(talk, "学业")],
    besides: gift + help,
    steps: [selfStep(talk.person), ...steps],
    facts: [`学业：${steps.join("")}`],
    questions: ["今年考试顺利吗？", "我是什么性格？"],
  };
});

export const study: Readings = {
  "": general,
  孩子学习: toParents(general),
  // Only a question that asks which subject gets the fields put in front; one that asks yes or no
  // passes an empty string.
  专业: (talk) => ledBy(/什么|啥|哪/.test(talk.question) ? fieldsFor(talk) : "", general(talk)),
};

/** What to study is what to work in later. */
const fieldsFor = ({ person }: Talk) => `五行上最合您的是${tradesOf(elementAs(person, "用神"))}这几类。`;

/** How somebody learns best, and which stars help. */
function natureOf({ person }: Talk) {
  // Rounded before it is compared, so the percentage in the steps agrees with the words chosen:
  // 24.5 counts as 25 and gets the first gift.
  const share = Math.round(cardsOf(person).caiYun.yinXing);
  const stars = ["文昌贵人", "学堂", "词馆"]
    .map((name) => ({ name, places: pillarsWith(person, name) }))
    .filter(({ places }) => places.length > 0);
  const gift =
    share >= 25
      ? "您读得进书，也有老师缘，适合打长仗。"
      : share >= 10
        ? "您有读书的底子，跟对老师进步最快。"
        : "您不是坐得住的那一型，边做边学、讲给别人听，记得最牢。";
  // The absence is told in the steps too, so the answer still shows what was looked for.
  if (stars.length === 0)
    return {
      gift,
      help: "命里没有文昌一类的星，靠的是方法和次数，这反而最公平。",
      steps: [`印星占${share}%。`, "四柱不见文昌贵人、学堂和词馆。"],
    };
  return {
    gift,
    help: `命里带着${stars.map(({ name }) => name).join("、")}，文字和理解上有悟性。`,
    steps: [`印星占${share}%。`, `${stars.map(({ name, places }) => `${name}在${places.join("、")}`).join("，")}。`],
  };
}
