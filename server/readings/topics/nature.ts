/*
 * Describes a person from the birth alone, with no time involved: how strong the day master is,
 * which pattern the chart has, and what the character is like. The three exported functions are
 * independent of each other, and each builds an answer, its steps and its facts from the chart and
 * the judgements stored with the person. The question merely selects which sentence leads and
 * which ones are added. pattern and character both draw strengths and challenges from the same
 * card.
 */
import { PATTERNS } from "#engines/bazi/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { sentencesOf } from "../../explain/sentencesOf.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { elementAs, type Person } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { bold, type Found, type Talk } from "../Talk.ts";
import { cardsOf } from "./cards.ts";
import { sentenceAlways } from "./matter.ts";

// What somebody is like: elements, strength, pattern and character.

const textOn = (type: string, name: string): readonly string[] => paragraphsOf("hans", type, name) ?? [];

/**
 * The keys must cover each label that qiangRuo can have, or the answer would read undefined. The
 * texts carry no final full stop, since strength adds it.
 */
const STRENGTH_MEANS: Readonly<Record<string, string>> = {
  从弱: "自己的力量很轻，索性顺着大势走，借平台、跟对人，反而省力",
  弱: "自己的力量偏轻，宜有人帮、有靠山，大事结伴做，别一个人硬扛",
  偏弱: "力量略轻，量力而行、留些余地，就很稳",
  均衡: "力量不多不少，进退都有余地",
  偏强: "力量略足，有事可做、有处可用，人就舒展",
  强: "力量充足，担得起事，也要有地方使，闲下来反而容易和人较劲",
  从强: "力量集中在自己这一边，专心做一件最拿手的事，走得最远",
};

export function strength({ person, question }: Talk): Found {
  const { qiangRuo, score, xiJiList, reasons } = person.judgements;
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  // Pillars are in the order year, month, day, so index 2 is the day and index 1 the month.
  const day = person.chart.pillars[2].getHeavenStem();
  const month = person.chart.pillars[1].getEarthBranch();
  // The score is rounded for reading here, while the facts below keep the exact number.
  const why = `日主是${day}${day.getElement()}，生在${month}月，身边的助力算下来${Math.round(score)}分，满分100。`;
  // Words such as 命硬 or 八字轻 suggest a verdict on fate, so they get a closing sentence that denies
  // it instead of the usual one.
  const isHeavy = /硬|重|轻/.test(question);
  return {
    answer: [
      bold(
        qiangRuo === "均衡" ? "您不强不弱，正好均衡。" : `您是${qiangRuo.startsWith("从") ? "" : "身"}${qiangRuo}。`,
      ),
      ` ${why}${`意思是${STRENGTH_MEANS[qiangRuo]}。`}`,
      isHeavy ? "强弱说的是力气怎么用，和命好命坏没有关系。" : "它说的不是身体，也没有好坏。",
      `帮得上您的是${joy}和${use}。`,
    ].join(""),
    steps: [selfStep(person), reasons.xiJi],
    facts: [
      `强弱：${qiangRuo}（${score}分），${reasons.xiJi}`,
      `喜用：${xiJiList.map(({ title, wuXing }) => title + wuXing).join("，")}`,
    ],
  };
}

const PATTERN_MEANS: Readonly<Record<string, string>> = phrases.patterns;

/** Whether a pattern is that of the month's main stem, which strengths and weaknesses follow from, too. */
function isOfMainStem({ chart, judgements: { geJu } }: Person): boolean {
  const [, month, day] = chart.pillars;
  // The main stem hidden in the month branch, named by its relation to the day stem. A 甲 day in a
  // 酉 month meets 辛, which is 正官, so the pattern has to be 正官格.
  const god = day.getHeavenStem().getTenStar(month.getEarthBranch().getHideHeavenStemMain()).getName();
  // These two relations give no pattern of their own name. A 甲 day in a 寅 month meets 甲 again,
  // which is 比肩, and then 建禄格 or 阳刃格 counts as the match.
  const isOwn = god === "比肩" || god === "劫财";
  return isOwn ? geJu === "建禄格" || geJu === "阳刃格" : geJu === `${god}格`;
}

export function pattern({ person, question }: Talk): Found {
  const { geJu, reasons } = person.judgements;
  const { shiYe } = cardsOf(person);
  const own = `您是${geJu}：${PATTERN_MEANS[geJu]}。`;
  // Empty when the pattern comes from elsewhere than the main stem; the empty string then vanishes
  // when the answer is joined.
  const strengths = isOfMainStem(person)
    ? `您的长处是${shiYe.heXinTeZhi.join("、")}；要留意的是${shiYe.guanJianTiaoZhan.join("、")}。`
    : "";
  const found = (lead: string, ...rest: string[]): Found => ({
    answer: `${bold(lead)} ${rest.join("")}`,
    steps: [selfStep(person), reasons.geJu],
    facts: [`格局：${geJu}，${reasons.geJu}`],
  });
  // Picks by the order of PATTERNS, not by the order in the question, if several are named. A
  // named pattern is explained even when it is not the person's own.
  const named = PATTERNS.find((name) => question.includes(name));
  if (named)
    return found(
      `${named}的人，${PATTERN_MEANS[named]}。`,
      named === geJu ? "您自己就是这一格。" : own,
      "格局由出生的月份定，说的是一个人最常用的那股劲。",
    );
  if (question.includes("从格"))
    return found(
      geJu.startsWith("从") ? `是的，您是${geJu}。` : `不是，您是${geJu}。`,
      geJu.startsWith("从")
        ? `${PATTERN_MEANS[geJu]}。`
        : "从格要日主一点依靠都没有才算，很少见；您的命盘里还有自己的根。",
      strengths,
    );
  // Reached only when no pattern was named, so a question whether a named one is good gets its
  // meaning above.
  if (/好吗|高不高|好不好|命好|好命|命不好|命差|贵|富/.test(question))
    return found("格局只分类型，不分高低，用对了就是好。", own, strengths);
  return found(own, strengths, "格局由出生的月份定，说的是您最常用的那股劲。");
}

export function character(talk: Talk): Found {
  const { person, question, matter } = talk;
  const { shiYe } = cardsOf(person);
  const [, , dayPillar] = person.chart.pillars;
  const day = dayPillar.getHeavenStem();
  // The first sentence of the text on the day stem goes to the steps and facts only; the second,
  // on temperament, is spoken in the answer.
  const [image = "", nature = ""] = sentencesOf(textOn("mingZhuWuXing", day.getName())[0] ?? "");
  const god = day.getTenStar(dayPillar.getEarthBranch().getHideHeavenStemMain()).getName();
  // The leading 旧说 is cut because the answer puts 旧说您 in front itself. Whatever follows the first
  // ； is dropped, and the sentence is closed with a full stop. If the text is missing, this is
  // empty and the answer skips it.
  const sitting = (sentencesOf(textOn("yiZhuLunMing", god)[1] ?? "")[1] ?? "")
    .replace(/^旧说/, "")
    .replace(/；.*$/, "。");
  const strengths = shiYe.heXinTeZhi.join("、");
  const challenges = shiYe.guanJianTiaoZhan.join("、");
  // The five yin stems count as quiet, the other five as outgoing.
  const isQuiet = "乙丁己辛癸".includes(day.getName());
  const own = nature.replace(/^主/, "您");
  // For any other matter the answer stays with the advice and the temperament, and leaves out the
  // old saying, the strengths and the challenges.
  const isAdvice = matter !== undefined && !["内向", "聪明"].includes(matter);
  const lead =
    matter === "内向"
      ? isQuiet
        ? "偏内向，先想后说，熟了才放得开。"
        : "偏外向，有话直说，动起来比坐着舒服。"
      : matter === "聪明"
        ? `${/笨|傻/.test(question) ? "不笨，各人聪明的地方不一样：" : /聪明|智商/.test(question) ? "聪明，各人聪明的地方不一样：" : ""}您最拿得出手的是${strengths}。`
        : /优点|缺点|长处|短处|优势|弱点/.test(question)
          ? `优点是${strengths}；要留意的是${challenges}。`
          : sentenceAlways(talk);
  // If there is no lead, the temperament takes its place in bold and is not repeated after it.
  // Strengths or challenges that the lead already holds are left out too.
  return {
    answer: [
      bold(lead || own),
      " ",
      lead ? own : "",
      isAdvice ? "" : sitting && `旧说您${sitting}`,
      isAdvice || lead.includes(strengths) ? "" : `长处是${strengths}；`,
      isAdvice || lead.includes(challenges) ? "" : `要留意的是${challenges}。`,
    ].join(""),
    steps: [image, `日柱${dayPillar}，坐下是${god}。`],
    facts: [`性格：${image}${nature}日柱${dayPillar}坐${god}，${sitting}长处${strengths}，短处${challenges}`],
  };
}
