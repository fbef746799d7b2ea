import { selfStep } from "../reasons.ts";
import { bold, type Found, type Talk } from "../Talk.ts";
import { cardsOf } from "./cards.ts";
import { inTime } from "./inTime.ts";
import { aboutMatter } from "./matter.ts";
import { pillarsWith } from "./shensha.ts";
import { goodYears } from "./wordings.ts";

export function study(talk: Talk): Found {
  const { person, time } = talk;
  if (time) return inTime(talk, time, "学业");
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
  const help =
    stars.length > 0
      ? `命里带着${stars.map(({ name }) => name).join("、")}，文字和理解上有悟性。`
      : "命里没有文昌一类的星，靠的是方法和次数，这反而最公平。";
  const steps = [
    selfStep(person),
    `印星占${share}%。`,
    stars.length > 0
      ? `${stars.map(({ name, places }) => `${name}在${places.join("、")}`).join("，")}。`
      : "四柱不见文昌贵人、学堂和词馆。",
  ];
  const facts = [`学业：${steps.slice(1).join("")}`];
  const about = aboutMatter(talk, "学业", gift + help);
  if (about) return { ...about, steps, facts };
  return {
    answer: `${bold(gift)} ${help}${goodYears(talk, "学业")}`,
    steps,
    facts,
    questions: ["今年考试顺利吗？", "我是什么性格？"],
  };
}
