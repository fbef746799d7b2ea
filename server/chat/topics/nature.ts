/*
 * Describes what somebody is like: the balance of the five elements, the strength of the self, the
 * pattern and the character. Each exported function reads the person's chart and judgements, then
 * tests the question against a row of expressions; the first that fits decides the reply, so
 * moving a test changes answers. A small local helper in most of them joins a bold lead with the
 * rest and attaches the same steps and facts whatever the branch. Wording comes from the phrase
 * tables here and from the explanatory paragraphs.
 */
import { elementsOf, PATTERNS } from "#engines/bazi/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { elementAs, roleOf } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { bold, type Found, listed, type Talk, unsaid } from "../Talk.ts";
import { cardsOf } from "./life.ts";
import { sentenceAlways } from "./matter.ts";

// What somebody is like: elements, strength, pattern and character.

const ELEMENTS = phrases.elements as Readonly<Record<string, (typeof phrases.elements)["木"]>>;

/**
 * Unknown names give an empty list, so callers can take a paragraph by position and fall back to
 * an empty text.
 */
const textOn = (type: string, name: string): readonly string[] => paragraphsOf("hans", type, name) ?? [];
/**
 * Keeps complete sentences with their stop. A tail without "。" is lost: "甲。乙。丙" gives two
 * sentences.
 */
const sentences = (text: string) => text.match(/[^。]+。/g) ?? [];

/**
 * These phrases follow the element as the subject of a sentence, so they carry no stop of their
 * own.
 */
const ROLE_MEANS: Readonly<Record<string, string>> = {
  用神: "最帮得上您",
  喜神: "对您有帮助",
  闲神: "多点少点都不要紧",
  仇神: "不必再添",
  忌神: "已经够了，不必再添",
};

/**
 * Colours, numbers, jewellery, seasons and names are tested before the elements themselves,
 * because such questions can contain an element's character. "戴金还是戴银" would otherwise be read as a
 * question about the element 金.
 */
export function elements(talk: Talk): Found {
  const { person, question, told } = talk;
  const { wuXing } = elementsOf(person.chart.pillars, person.known);
  // Missing means that no visible character counts for the element. Its ratio may still be above
  // zero through what the branches hide.
  const missing = wuXing.filter(({ num }) => num === 0).map(({ name }) => name);
  // A sorted copy, because the counts and facts go on using wuXing in its own order.
  const ranked = wuXing.toSorted((one, other) => other.ratio - one.ratio);
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  const [ofUse, ofJoy] = [ELEMENTS[use], ELEMENTS[joy]];
  const day = person.chart.pillars[2].getHeavenStem();
  const counts = wuXing.map(({ name, num }) => `${name}${num}个`).join("、");
  // Each known pillar has two characters, so three known pillars are reported as 6 characters and
  // four as 8.
  const found = (lead: string, ...rest: string[]): Found => ({
    answer: [bold(lead), " ", ...rest].join(""),
    steps: [`${person.known.length * 2}个字里，${counts}。`, selfStep(person)],
    facts: [
      `五行：${wuXing.map(({ name, num, ratio }) => `${name}${num}个占${Math.round(ratio)}%`).join("，")}`,
      `喜用：${person.judgements.xiJiList.map(({ title, wuXing }) => `${title}${wuXing}`).join("，")}`,
    ],
  });
  const habit = `想借${use}的力，不用花钱：${ofUse?.habit}。`;
  const meaning = `用神就是最能帮您把力气找平的那一行，对您来说是${use}。`;

  if (/颜色|幸运色|穿什么/.test(question))
    return found(
      `${ofUse?.colors}最合适，其次是${ofJoy?.colors}。`,
      `您用的是${use}，喜的是${joy}，颜色就照这两行取。`,
      `挑一件常穿的就够，不必全身都换。`,
    );
  if (/数字/.test(question))
    return found(
      `您的幸运数字是${ofUse?.numbers}，其次是${ofJoy?.numbers}。`,
      `数字按五行取：${use}配${ofUse?.numbers}，${joy}配${ofJoy?.numbers}。挑门牌、尾号时图个顺心就好。`,
    );
  if (/戴|首饰|佩|水晶|手串|转运珠/.test(question)) {
    // For a choice between gold and silver the lead says that either will do, and what suits the
    // person moves to the second sentence.
    const pair = /金还是|金.{0,3}银/.test(question) ? `都可以，金和银五行都属金，挑自己看着舒服的那个。` : "";
    return found(
      pair || `适合戴${ofUse?.wear}。`,
      pair ? `更合您的是${ofUse?.wear}。` : `也可以换成${ofJoy?.wear}。`,
      "首饰旺不旺人，说到底是戴着高兴，不必为它花大钱。",
    );
  }
  if (/季节|春天|夏天|秋天|冬天/.test(question)) {
    return found(seasonFor(talk), "要紧的事可以往那时候放；别的季节照常过，步子放稳就好。");
  }
  if (/取名|改名|名字/.test(question))
    return found(
      `名字里可以带${use}或${joy}的意思。`,
      `不必非要偏旁，读着顺口、写着好认、家里人喜欢，比补五行要紧。已经用惯的名字，不用改。`,
    );
  // The first element in the question is the one that counts, even if more are named.
  const asked = /[金木水火土]/.exec(question)?.[0];
  // Has to come before the tests on asked, since "火命" contains an element too but asks for the day
  // master or the birth year's 纳音.
  if (/火命|水命|金命|木命|土命|属什么/.test(question))
    return found(
      `您的日主是${day}，五行属${day.getElement()}。`,
      `平常说的“${person.chart.pillars[0].getSound()}命”，看的是出生年的纳音，两种说法各看各的。`,
      unsaid(told, meaning),
    );
  if (asked && /是[金木水火土]吗/.test(question))
    return found(
      asked === use
        ? `是的，您的用神就是${use}。`
        : `不是，您的用神是${use}。${asked}对您来说是${roleOf(person, asked)}。`,
      unsaid(told, meaning),
      habit,
    );
  if (asked) {
    // Found by name in the chart's own list, and the optional access below covers an element that
    // is not there.
    const element = wuXing.find(({ name }) => name === asked);
    const share = Math.round(element?.ratio ?? 0);
    const role = ROLE_MEANS[roleOf(person, asked)];
    const needs = /补|需要|怎么办/.test(question);
    const asksMuch = /多|旺/.test(question);
    // Three cases, with a different opening if the question was whether there is much. No
    // character but a share of 6% reads as lacking with a little hidden; 2 characters with 34%, or
    // 4 with 25%, read as much; 2 with 18% read as simply present.
    const amount =
      element?.num === 0
        ? `${asksMuch ? "不多，" : "缺，"}明面上没有${asked}${share > 0 ? "，地支里藏着一点" : ""}`
        : share >= 30 || (element?.num ?? 0) >= 4
          ? `${asksMuch ? "多，" : "不缺，还偏多，"}有${element?.num}个${asked}，占了${share}%`
          : `${asksMuch ? "不算多，" : "不缺，"}有${element?.num}个${asked}`;
    if (needs) {
      // Only the two favourable roles lead to advice on adding the element. For the others the
      // reply turns to the person's 用神 instead.
      const isHelpful = ["用神", "喜神"].includes(roleOf(person, asked));
      return found(
        isHelpful ? `可以补，${asked}${role}。` : `不用特意补${asked}，它对您来说是${roleOf(person, asked)}。`,
        isHelpful
          ? `办法很平常：${ELEMENTS[asked]?.habit}。颜色上多用${ELEMENTS[asked]?.colors}。`
          : `八字讲究的是找平，不是凑齐。真想补，补${use}：${ofUse?.habit}。`,
      );
    }
    return found(
      `${amount}。`,
      `${asked}对您来说是${roleOf(person, asked)}，${role}。`,
      "缺不等于坏，多也不等于好，看的是整体平不平。",
    );
  }
  // Reached only if no element is named, so this answers the open question of which elements help.
  if (/用神|喜神|忌神|喜用|喜什么|忌什么|补什么|该补|开运|旺我/.test(question))
    return found(`您的用神是${use}，喜神是${joy}，忌神是${elementAs(person, "忌神")}。`, unsaid(told, meaning), habit);
  if (/比例|多少/.test(question)) {
    const rows = wuXing.map(
      ({ name, num, ratio }) => `| ${name} | ${num}个 | ${Math.round(ratio)}% | ${roleOf(person, name)} |`,
    );
    // The rest starts with a blank line because a Markdown table needs one to part it from the
    // sentence before.
    return found(
      `${ranked[0]?.name}最重，${ranked.at(-1)?.name}最轻。`,
      `\n\n| 五行 | 字数 | 比重 | 对您来说 |\n| --- | --- | --- | --- |\n${rows.join("\n")}`,
    );
  }
  // The heaviest element is tested unrounded, so 39.6% does not count as too heavy.
  const balance =
    (ranked[0]?.ratio ?? 0) >= 40
      ? `${ranked[0]?.name}占了${Math.round(ranked[0]?.ratio ?? 0)}%，偏重`
      : "几行都有分量，不算偏";
  // If something is missing and it is not the 用神, the reply says that a gap need not be filled;
  // otherwise it just names what helps.
  return found(
    missing.length > 0 ? `明面上缺${listed(missing)}。` : "五行都有，不缺。",
    `${balance}。`,
    missing.length > 0 && !missing.includes(use) ? `缺的不一定要补：真正帮您的是${use}。` : `真正帮您的是${use}。`,
    unsaid(told, habit),
  );
}

/**
 * Earth has no season of its own here. Somebody whose 用神 is 土 gets the season whose element ranks
 * best among the other four.
 */
const SEASONS: Readonly<Record<string, string>> = { 春: "木", 夏: "火", 秋: "金", 冬: "水" };
/**
 * The position is the rank. A role that is absent from this list would get -1 and sort ahead of
 * 用神, so it has to cover all that roleOf can return.
 */
const BEST_FIRST = ["用神", "喜神", "闲神", "仇神", "忌神"];

/** The best season, or the better of those that are named. */
function seasonFor({ person, question }: Talk): string {
  // A comparison takes at least two named seasons. With one or none, all four are ranked; with
  // three, the reply mentions the best two of them.
  const named = Object.keys(SEASONS).filter((season) => question.includes(season));
  const rank = (season: string) => BEST_FIRST.indexOf(roleOf(person, SEASONS[season] ?? ""));
  const [best, next] = (named.length > 1 ? named : Object.keys(SEASONS)).toSorted(
    (one, other) => rank(one) - rank(other),
  );
  return named.length > 1 ? `${best}天比${next}天更合您。` : `一年里，${best}天对您最合适，其次是${next}天。`;
}

/**
 * Looked up with the strength from the judgements, so the keys must match its names exactly.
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

/**
 * The strength comes ready from the judgements; the work here is to explain it by day stem, month
 * branch and the share of helping characters.
 */
export function strength({ person, question, told }: Talk): Found {
  const { qiangRuo, score, xiJiList, reasons } = person.judgements;
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  const day = person.chart.pillars[2].getHeavenStem();
  const month = person.chart.pillars[1].getEarthBranch();
  const why = `日主是${day}${day.getElement()}，生在${month}月，八个字里帮您的占${Math.round(score)}%。`;
  // Picks the closing remark: for words such as 硬 or 轻 it speaks of fate, otherwise of the body.
  const isHeavy = /硬|重|轻/.test(question);
  return {
    answer: [
      bold(qiangRuo === "均衡" ? "您不强不弱，正好均衡。" : `您是身${qiangRuo}。`),
      ` ${why}${unsaid(told, `意思是${STRENGTH_MEANS[qiangRuo]}。`)}`,
      isHeavy ? "强弱说的是力气怎么用，和命好命坏没有关系。" : "它说的不是身体，也没有好坏。",
      unsaid(told, `帮得上您的是${joy}和${use}。`),
    ].join(""),
    steps: [selfStep(person), reasons.xiJi],
    facts: [
      `强弱：${qiangRuo}（${score}分），${reasons.xiJi}`,
      `喜用：${xiJiList.map(({ title, wuXing }) => title + wuXing).join("，")}`,
    ],
  };
}

const PATTERN_MEANS: Readonly<Record<string, string>> = phrases.patterns;

/**
 * A pattern named in full is tried first, then 从格 as a kind, then whether the pattern is good, and
 * at last the person's own.
 */
export function pattern({ person, question, told }: Talk): Found {
  const { geJu, reasons } = person.judgements;
  const { shiYe } = cardsOf(person);
  const own = `您是${geJu}：${PATTERN_MEANS[geJu]}。`;
  const strengths = `您的长处是${shiYe.heXinTeZhi.join("、")}；要留意的是${shiYe.guanJianTiaoZhan.join("、")}。`;
  const found = (lead: string, ...rest: string[]): Found => ({
    answer: `${bold(lead)} ${rest.join("")}`,
    steps: [selfStep(person), reasons.geJu],
    facts: [`格局：${geJu}，${reasons.geJu}`],
  });
  const named = PATTERNS.find((name) => question.includes(name));
  if (named)
    return found(
      `${named}的人，${PATTERN_MEANS[named]}。`,
      named === geJu ? "您自己就是这一格。" : unsaid(told, own),
      "格局由出生的月份定，说的是一个人最常用的那股劲。",
    );
  // The kind is recognised by the first character of the pattern's name, whichever of them it is.
  if (question.includes("从格"))
    return found(
      geJu.startsWith("从") ? `是的，您是${geJu}。` : `不是，您是${geJu}。`,
      geJu.startsWith("从")
        ? `${PATTERN_MEANS[geJu]}。`
        : "从格要日主一点依靠都没有才算，很少见；您的命盘里还有自己的根。",
      unsaid(told, strengths),
    );
  if (/好吗|高不高|好不好|命好|好命|贵|富/.test(question))
    return found("格局只分类型，不分高低，用对了就是好。", unsaid(told, own), unsaid(told, strengths));
  return found(own, unsaid(told, strengths), "格局由出生的月份定，说的是您最常用的那股劲。");
}

/**
 * The lead depends on the matter. If there is none, the sentence on the person's nature takes its
 * place in bold and is not given a second time.
 */
export function character(talk: Talk): Found {
  const { person, question, matter, told } = talk;
  const { shiYe } = cardsOf(person);
  const [, , dayPillar] = person.chart.pillars;
  const day = dayPillar.getHeavenStem();
  // The first sentence paints the image and goes into the steps; the second tells the nature and
  // goes into the answer.
  const [image = "", nature = ""] = sentences(textOn("mingZhuWuXing", day.getName())[0] ?? "");
  // The god comes from the main hidden stem of the day branch, seen from the day stem. For the day
  // 甲子 that stem is 癸, which makes it 正印.
  const god = day.getTenStar(dayPillar.getEarthBranch().getHideHeavenStemMain()).getName();
  // Taken from the second sentence of the second paragraph. "旧说" is cut because the answer puts
  // its own in front, and all from the first "；" gives way to a stop: "旧说聪明；好动。" becomes "聪明。".
  const sitting = (sentences(textOn("yiZhuLunMing", god)[1] ?? "")[1] ?? "")
    .replace(/^旧说/, "")
    .replace(/；.*$/, "。");
  const strengths = shiYe.heXinTeZhi.join("、");
  const challenges = shiYe.guanJianTiaoZhan.join("、");
  // These are the five yin stems; the yang stems count as outgoing.
  const isQuiet = "乙丁己辛癸".includes(day.getName());
  const own = nature.replace(/^主/, "您");
  // Any other matter asks for advice, so the old sayings, strengths and challenges are left out of
  // its answer.
  const isAdvice = matter !== undefined && !["内向", "聪明"].includes(matter);
  const lead =
    matter === "内向"
      ? isQuiet
        ? "偏内向，先想后说，熟了才放得开。"
        : "偏外向，有话直说，动起来比坐着舒服。"
      : matter === "聪明"
        ? `${/聪明|智商/.test(question) ? "聪明，只是各人聪明在不同的地方：您的" : "您的天分"}在${strengths}。`
        : /优点|缺点|长处|短处|优势|弱点/.test(question)
          ? `优点是${strengths}；要留意的是${challenges}。`
          : sentenceAlways(talk);
  return {
    answer: [
      bold(lead || own),
      " ",
      lead ? unsaid(told, own) : "",
      isAdvice ? "" : unsaid(told, sitting && `旧说您${sitting}`),
      isAdvice || lead.includes(strengths) ? "" : `长处是${strengths}；`,
      isAdvice || lead.includes(challenges) ? "" : `要留意的是${challenges}。`,
    ].join(""),
    steps: [image, `日柱${dayPillar}，坐下是${god}。`],
    facts: [`性格：${image}${nature}日柱${dayPillar}坐${god}，${sitting}长处${strengths}，短处${challenges}`],
  };
}
