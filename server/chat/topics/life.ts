/*
 * Answers questions on work, money, love and study from a birth chart, with one exported function
 * per topic that turns a Talk into a Found. The path is much the same in each: a named time is
 * handed to inTime, aboutMatter gets the chance to answer a particular matter, and what is left
 * gets a general reading. Some matters have an answer of their own and leave early, so the order
 * of the checks decides which answer wins. The wording comes from the person's cards and the
 * phrase tables, and the told text is passed along to keep a reply from repeating itself.
 */
import { ageIn, elementsOf } from "#engines/bazi/index.ts";
import { chartCards } from "../../bazi/chartCards.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { type Subject, yearAt, yearsOf } from "../moments.ts";
import { elementAs, type Person, roleOf } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { bold, type Found, listed, type Talk, unsaid } from "../Talk.ts";
import { inTime } from "./inTime.ts";
import { aboutMatter } from "./matter.ts";
import { pillarsWith, placesOf } from "./signs.ts";
import { palaceIn } from "./ziwei.ts";

// Work, wealth, love and study: what the chart says of them for a whole life.

export const cardsOf = ({ chart, known, gender, isOver, judgements }: Person) =>
  chartCards({ pillars: chart.pillars, known, gender, isOver, judgements }, "hans");

/** A card begins with the fact that its words follow from. */
function split(text: string): readonly [fact: string, words: string] {
  // The stop stays with the fact: "甲。乙" gives "甲。" and "乙". Without any "。" indexOf yields -1, so
  // end is 0, the fact is empty and the whole text counts as words.
  const end = text.indexOf("。") + 1;
  return [text.slice(0, end), text.slice(end)];
}

/** The best years to come, unless they have just been named. */
function goodYears({ person, told, now }: Talk, subject: Subject): string {
  const thisYear = yearAt(now);
  // The window runs from this year through eleven years on. The first sort puts high scores in
  // front and lets the earlier year win a tie; after two are kept, the second sort puts them back
  // in calendar order. With 2030 and 2027 at 80 and 2028 at 75, the result is 2027, 2030. Since
  // filter makes a new array, sorting leaves the list from yearsOf as it was.
  const best = yearsOf(person, subject)
    .filter(({ year }) => year >= thisYear && year < thisYear + 12)
    .sort((one, other) => other.score - one.score || one.year - other.year)
    .slice(0, 2)
    .map(({ year }) => year)
    .sort();
  // An empty list must give an empty text here, or the sentence would appear without a year. The
  // check against repetition looks at the last 400 characters of what was told and compares the
  // joined wording, so years named long ago may come up again.
  const years = listed(best.map((year) => `${year}年`));
  return years && !told.slice(-400).includes(years) ? `近些年数${years}最顺。` : "";
}

/**
 * The question of trades is taken before the time, so naming a year along with it still gives the
 * whole-life answer.
 */
export function career(talk: Talk): Found {
  const { person, time, matter, question, told } = talk;
  if (matter === "行业") return trade(talk);
  if (time) return inTime(talk, time, "事业");
  const { shiYe } = cardsOf(person);
  const [fact, text] = split(shiYe.explain);
  const strengths = `您的长处是${shiYe.heXinTeZhi.join("、")}，要留意的是${shiYe.guanJianTiaoZhan.join("、")}。`;
  const facts = [`事业：${fact}${text}${strengths}`, `适合的行业：${shiYe.youXianHangYe}`];
  // Fetched before the branch on 创业 because that branch borrows its answer too. The bold marks are
  // stripped there, since the reply already has a bold lead of its own.
  const about = aboutMatter(talk, "事业");
  // Only a question that weighs one's own business against a job comes in here. Any other question
  // on 创业 goes on to the answer from aboutMatter, if there is one.
  if (matter === "创业" && /还是|上班|打工/.test(question))
    return {
      answer: `${bold(ownOrEmployed(person))} ${isOwnWay(person) ? (about?.answer.replaceAll("**", "") ?? "") : `真想自己做，先从副业试起，亏得起再放大。${strengths}`}`,
      steps: [selfStep(person), sharesOf(person)],
      facts,
    };
  if (about) {
    // An answer under 60 characters, bold marks counted, is thought too thin to stand alone and
    // gets the strengths added.
    const isShort = about.answer.length < 60;
    return {
      ...about,
      answer: about.answer + (isShort ? ` ${strengths}` : ""),
      facts: [...facts, ...(about.facts ?? [])],
    };
  }
  return {
    answer: `${bold(`您${text}`)} ${unsaid(told, strengths)}${goodYears(talk, "事业")}`,
    steps: [selfStep(person), fact],
    facts,
    questions: ["我适合什么行业？", "事业哪几年最好？"],
  };
}

/**
 * Each share is rounded by itself, so the printed figures need not add up to exactly 100.
 */
const sharesOf = ({ chart, known }: Person) =>
  `${elementsOf(chart.pillars, known)
    .wuXing.map(({ shiShen, ratio }) => `${shiShen}${Math.round(ratio)}%`)
    .join("，")}。`;

/**
 * Reads the verdict from its wording: only the sentence for employment contains 上班. A near tie
 * therefore counts as one's own way. Rewording the sentences in ownOrEmployed can change what this
 * returns.
 */
const isOwnWay = (person: Person) => !ownOrEmployed(person).includes("上班");

/** By the shares of the ten gods: those of one's own doing, or those of rank and learning. */
function ownOrEmployed(person: Person): string {
  // The group of peers is left out of both sums. With 20 + 18 = 38 against 22 + 15 = 37 the gap is
  // 1, below 5, so both roads are open; a gap of exactly 5 already picks a side.
  const { shiShang, caiXing, guanSha, yinXing } = cardsOf(person).caiYun;
  const [own, employed] = [shiShang + caiXing, guanSha + yinXing];
  if (Math.abs(own - employed) < 5) return "两条路都走得通，看您眼下更缺的是收入还是经验。";
  if (own < employed) return "您更适合上班，在有章法的单位里，名分和资历就是您的本钱。";
  // Matching the ending catches 弱, 偏弱 and 从弱 alike.
  const isWeak = person.judgements.qiangRuo.endsWith("弱");
  return `您更适合自己做主的事${isWeak ? "，不过独自扛会累，找个合得来的搭档更稳" : ""}。`;
}

/**
 * Keyed by the role that an element plays for the person. A role without an entry would print as
 * "undefined" in the middle of the sentence, so the keys must keep step with what roleOf returns.
 */
const HELP: Readonly<Record<string, string>> = {
  用神: "正合您的路子，越做越顺",
  喜神: "对您有帮助，可以放心往里钻",
  闲神: "谈不上特别帮您，也不拖后腿，喜欢就做",
  仇神: "能做，只是比别人多费些力气，先找个师傅带",
  忌神: "会比较累人；真喜欢的话，先兼职试半年",
};

/** Which trades suit somebody, or whether the one that is named does. */
function trade({ person, question, told }: Talk): Found {
  // Three kinds of question are tried in turn: people who favour a given element, a job that is
  // named, and last the person's own best trades.
  const { shiYe } = cardsOf(person);
  const [fact, text] = split(shiYe.explain);
  const tradesOf = (element: string) => paragraphsOf("hans", "shiYe", element)?.[0] ?? "";
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  const strengths = shiYe.heXinTeZhi.join("、");
  // All three answers share the facts and the first two steps; extra steps are added behind them.
  const found = (lead: string, rest: string, ...steps: string[]): Found => ({
    answer: `${bold(lead)} ${rest}`,
    steps: [selfStep(person), fact, ...steps],
    facts: [`适合的行业：${shiYe.youXianHangYe}；不太适合的：${shiYe.huiBiHangYe}`],
    questions: ["我适合创业还是上班？"],
  });

  // The element has to follow 喜 directly, as in "喜火的人". The answer then describes such people in
  // general and adds the person's own element, or notes that the two are the same.
  const wanted = /喜([金木水火土])/.exec(question)?.[1];
  if (wanted) {
    const own = wanted === use ? "这也正是您自己的用神。" : `您自己用的是${use}，对应${tradesOf(use)}。`;
    return found(`喜${wanted}的人，适合${tradesOf(wanted)}。`, `${own}兴趣和待遇也要看，五行只是一个参考。`);
  }
  // The table holds, for each element, its job names in one string parted by spaces. Flattened, it
  // keeps the table's order, and the first name found in the question wins, which matters where
  // one name is part of another.
  const jobs = Object.entries(phrases.jobs).flatMap(([element, names]) =>
    names.split(" ").map((name) => ({ element, name })),
  );
  const job = jobs.find(({ name }) => question.includes(name));
  if (job) {
    const role = roleOf(person, job.element);
    return found(
      `做${job.name}，${HELP[role]}。`,
      `您的长处是${strengths}，看看这份工作每天用得上几样。${unsaid(told, `您${text}`)}`,
      `${job.name}五行属${job.element}，是您的${role}。`,
    );
  }
  return found(
    `最合适的是${tradesOf(use)}。`,
    `其次是${tradesOf(joy)}。行业只是一半，另一半是怎么做：您${text}`,
    `用神属${use}，喜神属${joy}，行业按五行取。`,
  );
}

/**
 * One table is looked up with three kinds of name: the strength of the self, how the wealth star
 * stands, and how strong its source is.
 */
const MONEY: Readonly<Record<string, string>> = phrases.wealth;

/** Whether something shows, is hidden or is missing, as a card puts it. */
const standingIn = (fact: string) => (fact.includes("透于") ? "透干" : fact.includes("藏于") ? "藏支" : "不见");

export function wealth(talk: Talk): Found {
  const { person, time, told, matter } = talk;
  if (time) return inTime(talk, time, "财富");
  const { caiYun } = cardsOf(person);
  const [fact] = split(caiYun.explain);
  // Compared before rounding, so a share of 19.6 is still 食伤轻, though it prints as 20%.
  const source = caiYun.shiShang >= 20 ? "食伤足" : caiYun.shiShang > 0 ? "食伤轻" : "食伤无";
  // An unknown name becomes an empty text, so there are three entries in a fixed order, and the
  // strength comes first to serve as the opening below.
  const texts = [person.judgements.qiangRuo, standingIn(fact), source].map((name) => MONEY[name] ?? "");
  const steps = [selfStep(person), fact, sharesOf(person)];
  const facts = [`财运：${fact}${texts.join("")}`];
  if (matter === "偏财")
    return {
      answer: `${bold(sideIncome(person))} 偏财说的是本职以外的进账，不是中奖。${unsaid(told, ...texts)}`,
      steps,
      facts,
    };
  const about = aboutMatter(talk, "财富");
  if (about) {
    const isShort = about.answer.length < 60;
    // The steps after the spread replace those from aboutMatter, while the facts of both are
    // joined. If a short answer has nothing new to add from the texts, the good years fill in.
    return {
      ...about,
      steps,
      facts: [...facts, ...(about.facts ?? [])],
      answer: about.answer + (isShort ? ` ${unsaid(told, ...texts) || goodYears(talk, "财富")}` : ""),
    };
  }
  const [opening = "", ...rest] = texts;
  return {
    answer: `${bold(opening)} ${rest.map((text) => unsaid(told, text)).join("")}${goodYears(talk, "财富")}`,
    steps,
    facts,
    questions: ["哪几年财运最好？"],
  };
}

/**
 * A star on a stem outweighs one hidden in a branch, so the hidden places count only when nothing
 * shows.
 */
function sideIncome(person: Person): string {
  const { shown, hidden } = placesOf(person, ["偏财"]);
  if (shown.length > 0) return "有，机会露在明处，看得见也抓得着。";
  return hidden.length > 0 ? "有一点，多半从熟人和老本行里来。" : "不明显，您的钱主要靠本职一点点挣。";
}

/**
 * Animals, the marriage palace and early or late marriage come before the time, so these matters
 * are answered for the whole life even if a year is named.
 */
export function love(talk: Talk): Found {
  const { person, time, matter, told, question, now } = talk;
  if (matter === "生肖") return animals(talk);
  if (matter === "婚姻宫") return palaceIn(talk, "夫妻");
  if (matter === "早晚") return earlyOrLate(talk);
  if (time) return inTime(talk, time, "感情");
  // A question for the month without a named time is taken to mean the current year.
  if (/几月/.test(question)) return inTime(talk, { unit: "year", year: yearAt(now) }, "感情");
  const { qingGan } = cardsOf(person);
  const [fact, text] = split(qingGan.explain);
  // The card text holds nature and advice parted by "；". Anything behind a second "；" is dropped
  // from these two, but stays in the facts.
  const [nature = "", advice = ""] = text.split("；");
  const partner = `与您相配的人，多半${qingGan.peiOuTeDian.join("、")}。`;
  // Stays empty without advice, so that the lead-in does not dangle.
  const together = advice && `相处时，${advice}`;
  const steps = [selfStep(person), fact];
  const facts = [`感情：${fact}${text}${partner}`];
  if (matter === "配偶")
    return {
      answer: `${bold(partner)} ${together}这说的是合得来的类型，遇见的人是一个一个的，别拿它去筛人。${goodYears(talk, "感情")}`,
      steps,
      facts,
    };
  const about = aboutMatter(talk, "感情");
  if (about) {
    const isShort = about.answer.length < 60;
    return {
      ...about,
      facts: [...facts, ...(about.facts ?? [])],
      steps: about.steps ?? steps,
      answer: about.answer + (isShort ? ` ${partner}${together}` : ""),
    };
  }
  // The phrase for how the star stands comes first; the nature from the card steps in when the
  // table has none.
  const opening = (phrases.love as Readonly<Record<string, string>>)[standingIn(fact)] ?? nature;
  return {
    answer: [bold(opening), " ", unsaid(told, partner), unsaid(told, together), goodYears(talk, "感情")].join(""),
    steps,
    facts,
    questions: ["感情哪几年最顺？", "我和哪个生肖最配？"],
  };
}

/** The ages at which people marry, and what counts as early. */
const MARRYING = { from: 22, to: 45, early: 28 };

function earlyOrLate({ person, now }: Talk): Found {
  // Past years are dropped as well as ages outside the range. The highest score comes first, and
  // of equal scores the earlier year.
  const ages = yearsOf(person, "感情")
    .filter(({ year, age }) => year >= yearAt(now) && age >= MARRYING.from && age <= MARRYING.to)
    .sort((one, other) => other.score - one.score || one.year - other.year);
  const [best] = ages;
  const advice = "早晚都有人过得好，比岁数要紧的，是两个人对钱、孩子和父母的想法合不合得来。";
  // Nothing is left once every coming year lies beyond the upper age, so the reply drops the
  // comparison altogether.
  if (!best) return { answer: `${bold("到了这个年纪，不用再论早晚，遇见合适的人就是正好。")} ${advice}` };
  return {
    answer: `${bold(`${best.age < MARRYING.early ? "早一点" : "晚一点"}更合适，${best.age}岁前后（${best.year}年）感情最顺。`)} ${advice}`,
    steps: [selfStep(person), `比较了${MARRYING.from}到${MARRYING.to}岁之间的每一年。`],
    facts: [`感情最顺的年份：${best.year}年，${ageIn(best.year, person.chart)}岁`],
  };
}

/** What people say of the animals of two births, and what it is worth. */
function animals({ person, question }: Talk): Found {
  const branch = person.chart.pillars[0].getEarthBranch();
  const own = branch.getZodiac().getName();
  // The position in the list carries meaning: the third animal is named as the closest match. The
  // card is made from a copy with isOver set to false, which leaves the person unchanged.
  const [one, other, closest] = cardsOf({ ...person, isOver: false }).qingGan.shuXiangJianYi;
  const friends = [closest, one, other];
  // The clash is the branch across the circle of twelve: for 子, the rat, it is 午, the horse.
  const foe = branch.getOpposite().getZodiac().getName();
  const named = /属([鼠牛虎兔龙蛇马羊猴鸡狗猪])/.exec(question)?.[1];
  const verdict = !named
    ? `您属${own}，旧说最合的是属${closest}的，其次是属${one}、属${other}的。`
    : friends.includes(named)
      ? `属${own}和属${named}，旧说是相合的。`
      : named === foe
        ? `属${own}和属${named}，旧说相冲，说的是两个人都急，容易顶起来。`
        : `属${own}和属${named}，旧说不合也不冲，平平常常。`;
  return {
    answer: `${bold(verdict)} 这只看出生年的一个字，同属相的人千千万万。两个人合不合适，看吵完架谁先递台阶，比看属相准。`,
    steps: [`年支${branch}属${own}，与${friends.join("、")}合，与${foe}冲。`],
    facts: [`生肖：${own}；相合：${friends.join("、")}；相冲：${foe}`],
  };
}

export function study(talk: Talk): Found {
  const { person, time, told } = talk;
  if (time) return inTime(talk, time, "学业");
  // Rounded before the comparisons, so 24.6 becomes 25 and gets the best of the three texts.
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
  // The order matters: the facts below skip the first step and join the rest.
  const steps = [
    selfStep(person),
    `印星占${share}%。`,
    stars.length > 0
      ? `${stars.map(({ name, places }) => `${name}在${places.join("、")}`).join("，")}。`
      : "四柱不见文昌贵人、学堂和词馆。",
  ];
  const facts = [`学业：${steps.slice(1).join("")}`];
  const about = aboutMatter(talk, "学业");
  if (about)
    return {
      ...about,
      steps,
      facts,
      answer: about.answer + (about.answer.length < 60 ? ` ${unsaid(told, gift, help)}` : ""),
    };
  return {
    answer: `${bold(gift)} ${unsaid(told, help)}${goodYears(talk, "学业")}`,
    steps,
    facts,
    questions: ["今年考试顺利吗？", "我是什么性格？"],
  };
}
