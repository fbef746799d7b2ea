/*
 * Describes somebody's character from the stem of the day, the ten god beneath it and the
 * strengths and challenges on the career card. The builder cuts the needed phrases out of longer
 * explanatory texts, and the wordings arrange them by what was asked. A text written for the
 * matter goes first where it is the better answer, and the description follows.
 */
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { sentencesOf } from "../../explain/sentencesOf.ts";
import { cardsOf } from "../cards.ts";
import { textFor } from "../matters.ts";
import type { Person } from "../Person.ts";
import { asksWhether, type Readings, type Sentences, type Talk, tellingFrom } from "../Talk.ts";

/** What an answer about somebody's character is made of. */
interface Known {
  readonly talk: Talk;
  /** 您体贴、安静、富于想象，善解人意；容易受环境影响。 */
  readonly own: readonly [string, string];
  /** 旧说您处事果断，能吃苦，对自己要求严。 */
  readonly old: string;
  /** 务实、守信、有条理 */
  readonly strengths: string;
  readonly challenges: string;
  /** Whether the stem of the day is one of the quiet ones. */
  readonly isQuiet: boolean;
}

/**
 * A missing text becomes an empty list, so the builder can index into it and fall back on empty
 * strings.
 */
const textOn = (type: string, name: string): readonly string[] => paragraphsOf("hans", type, name) ?? [];

/**
 * The god is the relation of the day's stem to the main hidden stem of its own branch. For 癸未 that
 * hidden stem is 己, which makes 七杀.
 */
function seatOf({ chart }: Person) {
  const [, , pillar] = chart.pillars;
  const day = pillar.getHeavenStem();
  return { pillar, day, god: day.getTenStar(pillar.getEarthBranch().getHideHeavenStemMain()).getName() };
}

/**
 * Relies on the shape of the texts: the second sentence on the stem starts with 主 and is split at
 * its first ；, traits before and care after. If a text loses that shape, the pieces come out empty
 * without an error.
 */
const told = tellingFrom<Known>((talk) => {
  const { pillar, day, god } = seatOf(talk.person);
  const { heXinTeZhi, guanJianTiaoZhan } = cardsOf(talk.person).shiYe;
  const [strengths, challenges] = [heXinTeZhi.join("、"), guanJianTiaoZhan.join("、")];
  // 癸为阴水，…。主体贴、…；容易受环境影响。 and 癸未皆是。旧说处事果断，…；有印星化解，…。
  const [image = "", nature = ""] = sentencesOf(textOn("mingZhuWuXing", day.getName())[0] ?? "");
  // Reads the second sentence of the second paragraph, and keeps only what stands between 旧说 and
  // the first ；.
  const [, sitting = ""] = sentencesOf(textOn("yiZhuLunMing", god)[1] ?? "");
  const [, traits = "", care = ""] = /^主([^；]+)；(.+)$/.exec(nature) ?? [];
  const [, old = ""] = /^旧说([^；]+)；/.exec(sitting) ?? [];
  return {
    known: {
      ...{ talk, strengths, challenges },
      own: [`您${traits}；`, care],
      old: `旧说您${old}。`,
      isQuiet: "乙丁己辛癸".includes(day.getName()),
    },
    steps: [image, `日柱${pillar}，坐下是${god}。`],
    facts: [`性格：${image}${nature}日柱${pillar}坐${god}，${old}。长处${strengths}，短处${challenges}`],
  };
});

const bothSides = ({ strengths, challenges }: Known) => `长处是${strengths}；要留意的是${challenges}。`;

/** Everybody has something that they are good at. */
const talent =
  (answer: string) =>
  ({ strengths, challenges, own, old }: Known): Sentences => [
    `${answer}您最拿得出手的是${strengths}。`,
    own.join(""),
    old,
    `要留意的是${challenges}。`,
  ];

/** What somebody is like. To most matters there is a sentence that helps, whoever it is. */
export const character: Readings = {
  "": told((known) => {
    // With a text for the matter, the answer is that text and the nature alone; the old saying and
    // both sides are told only without one.
    const { talk, own, old } = known;
    const advice = textFor(talk);
    return advice ? [advice, own.join("")] : [own, old, bothSides(known)];
  }),
  脾气: told(({ talk, own }) => {
    // For a life that is over, advice has no use, so only the nature is told. Otherwise the
    // question decides the order: 怎样, 怎么样, 什么 or a yes-or-no question puts the nature first, and
    // others hear the advice first.
    const nature = own.join("");
    if (talk.person.isOver) return [nature];
    const advice = textFor(talk);
    const isAboutNature = asksWhether(talk.question) || /怎么?样|什么/.test(talk.question);
    return isAboutNature ? [nature, advice] : [advice, nature];
  }),
  优缺点: told(({ strengths, challenges, own, old }) => [
    `优点是${strengths}；要留意的是${challenges}。`,
    own.join(""),
    old,
  ]),
  天赋: told(talent("")),
  聪明: told(talent("聪明，各人聪明的地方不一样：")),
  笨: told(talent("不笨，各人聪明的地方不一样：")),
  内向: told((known) => [
    known.isQuiet ? "偏内向，先想后说，熟了才放得开。" : "偏外向，有话直说，动起来比坐着舒服。",
    known.own.join(""),
    known.old,
    bothSides(known),
  ]),
};
