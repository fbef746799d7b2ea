/*
 * Answers questions about work: how a career goes, which trades or jobs suit somebody, and whether
 * to be employed or independent. The answers rest on the cards of the chart, the shares of the ten
 * gods and the role that an element plays for the person. A question about trades is tried as a
 * named wish first, then as a named job, and falls back on the best trades in general. For a life
 * that is over, these special questions all get the general answer.
 */
import { cardsOf, sharesInWords, tradesOf } from "../cards.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { textFor, textOfCase } from "../matters.ts";
import { elementAs, type Person, roleOf } from "../Person.ts";
import { partOfLife } from "../partOfLife.ts";
import { selfStep } from "../reasons.ts";
import { type Found, inOne, ledBy, namedIn, type Reading, type Readings, type Talk } from "../Talk.ts";
import { goodYears } from "../times/wordings.ts";
import { isNewIn, unsaid } from "../told.ts";

export const career: Readings = {
  "": partOfLife("事业", (talk) => {
    // The strengths sentence is used three times: in the rest, as besides and among the facts.
    const { found, heXinTeZhi, guanJianTiaoZhan, youXianHangYe } = cardsOf(talk.person).shiYe;
    const strengths = `您的长处是${heXinTeZhi.join("、")}；要留意的是${guanJianTiaoZhan.join("、")}。`;
    return {
      lead: `您${found.words}`,
      rest: [strengths, goodYears(talk, "事业")],
      besides: strengths,
      steps: [selfStep(talk.person), found.fact],
      facts: [`事业：${found.fact}${found.words}${strengths}`, `适合的行业：${youXianHangYe}`],
      questions: ["我适合什么行业？", "事业哪几年最好？"],
    };
  }),
  行业: unlessOver(trade),
  // 我适合创业吗 asks about somebody, and 我该不该创业 about this year.
  创业: unlessOver((talk) => (!talk.time && /适合/.test(talk.question) ? ownOrEmployed : career[""])(talk)),
  创业还是上班: unlessOver(ownOrEmployed),
};

/** Nobody looks for work any more who lived long ago. */
function unlessOver(reading: Reading): Reading {
  // The general reading is looked up when a question comes, not when career is built, since career
  // does not exist yet at that point. The matter is cleared so that the general answer is not
  // given as one about a trade or a business.
  return (talk) => (talk.person.isOver ? career[""]({ ...talk, matter: undefined }) : reading(talk));
}

/** By the shares of the ten gods: those of one's own doing, or those of rank and learning. */
function ownOrEmployed(talk: Talk): Found {
  // Compares two sums: 食伤 30 and 财星 25 make 55 against 官杀 20 and 印星 15, which make 35, so
  // independence wins. A gap under 5 counts as even; past that check the sums cannot be equal. The
  // matter is set to 创业 for textFor because the question may have come in under 创业还是上班.
  const { person } = talk;
  const { shiShang, caiXing, guanSha, yinXing } = cardsOf(person).caiYun;
  const [own, employed] = [shiShang + caiXing, guanSha + yinXing];
  const trial = textFor({ ...talk, matter: "创业" });
  const steps = [selfStep(person), `${sharesInWords(person)}。`];
  if (Math.abs(own - employed) < 5)
    return { lead: "两条路都走得通，看您眼下更缺的是收入还是经验。", rest: [`想自己做的话，${trial}`], steps };
  if (own < employed)
    return {
      lead: "您更适合上班，在有章法的单位里，名分和资历就是您的本钱。",
      rest: ["真想自己做，先从副业试起，亏得起再放大。"],
      steps,
    };
  // Any verdict that ends in 弱 counts, whatever stands before it.
  const isWeak = person.judgements.qiangRuo.endsWith("弱");
  const partner = isWeak ? "，不过独自扛会累，找个合得来的搭档更稳" : "";
  return { lead: `您更适合自己做主的事${partner}。`, rest: [trial], steps };
}

/** Which trades suit somebody, or whether the one that is named does. Whoever has heard it hears how to get into one. */
function trade(talk: Talk): Found {
  // The first of the three that finds something gives the answer, and bestTrades always does. Its
  // steps are taken out so that they can follow the common ones instead of replacing them. Advice
  // on getting into a trade is looked for only once the lead has been told; a text for the case
  // goes before it.
  const { person, told } = talk;
  const { found, youXianHangYe, huiBiHangYe } = cardsOf(person).shiYe;
  const { steps = [], ...answer } = forWish(talk) ?? forJob(talk) ?? bestTrades(person);
  const further = isNewIn(told, inOne(answer.lead)) ? "" : unsaid(told, ...phrases.intoTrade);
  return {
    ...ledBy(textOfCase(talk) || further, answer),
    steps: [selfStep(person), found.fact, ...steps],
    facts: [`适合的行业：${youXianHangYe}；不太适合的：${huiBiHangYe}`],
    questions: ["我适合创业还是上班？"],
  };
}

const WISHES = ["喜金", "喜木", "喜水", "喜火", "喜土"];

/** 喜火的人适合什么工作 */
function forWish(talk: Talk): Found | undefined {
  // Only the first wish counts. Cutting off its first character leaves the element, so 喜火 gives 火,
  // which is then compared with the person's own 用神.
  const [wish] = namedIn(talk, WISHES);
  if (!wish) return undefined;
  const [use, wanted] = [elementAs(talk.person, "用神"), wish.slice(1)];
  const own = wanted === use ? "这也正是您自己的用神。" : `您自己用的是${use}，对应${tradesOf(use)}。`;
  return { lead: `${wish}的人，适合${tradesOf(wanted)}。`, rest: [own, "兴趣和待遇也要看，五行只是一个参考。"] };
}

/**
 * Each element holds its job names in one string with single spaces between them; a string of
 * three names gives three entries with that element.
 */
const JOBS = Object.entries(phrases.jobs).flatMap(([element, names]) =>
  names.split(" ").map((name) => ({ element, name })),
);
const JOB_NAMES = JOBS.map(({ name }) => name);
/** These are verbs, which need no 做. */
const VERBS = ["教书", "写作", "种地", "当兵", "编程", "记账"];

/**
 * The order is a ranking, best first: forJob sorts by the position of a role here, so moving a
 * line changes which job wins.
 */
const HELP: Readonly<Record<string, string>> = {
  用神: "正合您的路子，越做越顺",
  喜神: "对您有帮助，可以放心往里钻",
  闲神: "谈不上特别帮您，也不拖后腿，喜欢就做",
  仇神: "也行，只是比别人多费些力气，先找个师傅带",
  忌神: "会比较累人；真喜欢的话，先兼职试半年",
};

/** What the job that is named is for somebody, or the best of several. */
function forJob(talk: Talk): Found | undefined {
  const { person } = talk;
  const { found, heXinTeZhi } = cardsOf(person).shiYe;
  // Gives 0 for 用神 up to 4 for 忌神. Of two jobs ranked 3 and 1, the second leads, after 比起来; equal
  // ranks keep the order of JOBS. Sorting works on the filtered copy and leaves JOBS alone.
  const rank = ({ element }: { element: string }) => Object.keys(HELP).indexOf(roleOf(person, element));
  const names = namedIn(talk, JOB_NAMES);
  const named = JOBS.filter(({ name }) => names.includes(name)).sort((one, other) => rank(one) - rank(other));
  const [job] = named;
  if (!job) return undefined;
  const role = roleOf(person, job.element);
  return {
    lead: `${named.length > 1 ? "比起来，" : ""}${VERBS.includes(job.name) ? "" : "做"}${job.name}${HELP[role]}。`,
    rest: [`您的长处是${heXinTeZhi.join("、")}，看看这份工作每天用得上几样。`, `您${found.words}`],
    steps: [`${job.name}五行属${job.element}，是您的${role}。`],
  };
}

function bestTrades(person: Person): Found {
  const [use, joy] = [elementAs(person, "用神"), elementAs(person, "喜神")];
  return {
    lead: `最合适的是${tradesOf(use)}。`,
    rest: [`其次是${tradesOf(joy)}。`, `行业只是一半，另一半是怎么做：您${cardsOf(person).shiYe.found.words}`],
    steps: [`用神属${use}，喜神属${joy}，行业按五行取。`],
  };
}
