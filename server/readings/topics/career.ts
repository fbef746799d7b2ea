import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { elementAs, roleOf } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { bold, type Found, type Talk } from "../Talk.ts";
import { cardsOf, factAndWords, sharesOf } from "./cards.ts";
import { inTime } from "./inTime.ts";
import { aboutMatter, sentenceAlways } from "./matter.ts";
import { goodYears } from "./wordings.ts";

export function career(talk: Talk): Found {
  const { person, time, matter, question } = talk;
  if (matter === "行业") return trade(talk);
  if (time) return inTime(talk, time, "事业");
  const { shiYe } = cardsOf(person);
  const [fact, text] = factAndWords(shiYe.explain);
  const strengths = `您的长处是${shiYe.heXinTeZhi.join("、")}；要留意的是${shiYe.guanJianTiaoZhan.join("、")}。`;
  const facts = [`事业：${fact}${text}${strengths}`, `适合的行业：${shiYe.youXianHangYe}`];
  if (matter === "创业" && /还是|上班|打工/.test(question))
    return { answer: ownOrEmployed(talk), steps: [selfStep(person), sharesOf(person)], facts };
  const about = aboutMatter(talk, "事业", strengths);
  if (about) return { ...about, facts: [...facts, ...(about.facts ?? [])] };
  return {
    answer: `${bold(`您${text}`)} ${strengths}${goodYears(talk, "事业")}`,
    steps: [selfStep(person), fact],
    facts,
    questions: ["我适合什么行业？", "事业哪几年最好？"],
  };
}

/** By the shares of the ten gods: those of one's own doing, or those of rank and learning. */
function ownOrEmployed(talk: Talk): string {
  const { person } = talk;
  const { shiShang, caiXing, guanSha, yinXing } = cardsOf(person).caiYun;
  const [own, employed] = [shiShang + caiXing, guanSha + yinXing];
  const trial = sentenceAlways(talk);
  if (Math.abs(own - employed) < 5)
    return `${bold("两条路都走得通，看您眼下更缺的是收入还是经验。")} 想自己做的话，${trial}`;
  if (own < employed)
    return `${bold("您更适合上班，在有章法的单位里，名分和资历就是您的本钱。")} 真想自己做，先从副业试起，亏得起再放大。`;
  const isWeak = person.judgements.qiangRuo.endsWith("弱");
  return `${bold(`您更适合自己做主的事${isWeak ? "，不过独自扛会累，找个合得来的搭档更稳" : ""}。`)} ${trial}`;
}

const HELP: Readonly<Record<string, string>> = {
  用神: "正合您的路子，越做越顺",
  喜神: "对您有帮助，可以放心往里钻",
  闲神: "谈不上特别帮您，也不拖后腿，喜欢就做",
  仇神: "也行，只是比别人多费些力气，先找个师傅带",
  忌神: "会比较累人；真喜欢的话，先兼职试半年",
};

/** Which trades suit somebody, or whether the one that is named does. */
function trade({ person, question }: Talk): Found {
  const { shiYe } = cardsOf(person);
  const [fact, text] = factAndWords(shiYe.explain);
  const tradesOf = (element: string) => paragraphsOf("hans", "shiYe", element)?.[0] ?? "";
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  const strengths = shiYe.heXinTeZhi.join("、");
  const found = (lead: string, rest: string, ...steps: string[]): Found => ({
    answer: `${bold(lead)} ${rest}`,
    steps: [selfStep(person), fact, ...steps],
    facts: [`适合的行业：${shiYe.youXianHangYe}；不太适合的：${shiYe.huiBiHangYe}`],
    questions: ["我适合创业还是上班？"],
  });

  const wanted = /喜([金木水火土])/.exec(question)?.[1];
  if (wanted) {
    const own = wanted === use ? "这也正是您自己的用神。" : `您自己用的是${use}，对应${tradesOf(use)}。`;
    return found(`喜${wanted}的人，适合${tradesOf(wanted)}。`, `${own}兴趣和待遇也要看，五行只是一个参考。`);
  }
  const jobs = Object.entries(phrases.jobs).flatMap(([element, names]) =>
    names.split(" ").map((name) => ({ element, name })),
  );
  const rank = ({ element }: { element: string }) => Object.keys(HELP).indexOf(roleOf(person, element));
  const asked = jobs.filter(({ name }) => question.includes(name)).sort((one, other) => rank(one) - rank(other));
  const [job] = asked;
  if (job) {
    const role = roleOf(person, job.element);
    return found(
      `${asked.length > 1 ? "比起来，" : ""}做${job.name}${HELP[role]}。`,
      `您的长处是${strengths}，看看这份工作每天用得上几样。您${text}`,
      `${job.name}五行属${job.element}，是您的${role}。`,
    );
  }
  return found(
    `最合适的是${tradesOf(use)}。`,
    `其次是${tradesOf(joy)}。行业只是一半，另一半是怎么做：您${text}`,
    `用神属${use}，喜神属${joy}，行业按五行取。`,
  );
}
