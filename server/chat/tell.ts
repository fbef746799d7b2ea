import { chartedYear } from "#engines/bazi/index.ts";
import phrases from "../readings/data/phrases.json" with { type: "json" };
import { matterOf, sentenceNamed, sentenceOfCase } from "../readings/matters.ts";
import { yearAt } from "../readings/moments.ts";
import { isChild, type Person } from "../readings/Person.ts";
import { type Found, ledBy, type Reading } from "../readings/Talk.ts";
import { inAddress, inTurn, unsaid, withoutRepetition } from "../readings/told.ts";
import { dayChosen } from "../readings/topics/days.ts";
import { readingOf, type Topic, topics } from "../readings/topics.ts";
import { asBefore, isAsking, isInVain, listening } from "./asBefore.ts";
import { inMarkdown, list } from "./inMarkdown.ts";
import { callsAmbulance, FOR_ADULTS, nextQuestions, offersHelp } from "./nextQuestions.ts";
import {
  addressed,
  isElsewhere,
  isOfChild,
  isOtherBirth,
  isOthers,
  isPupil,
  ofOtherBirth,
  ofOthers,
  ofSelf,
} from "./others.ts";
import { wordingFor } from "./toThePoint.ts";
import { asksWhy } from "./understanding/asksWhy.ts";
import { bare } from "./understanding/bare.ts";
import { plainWords } from "./understanding/plainWords.ts";
import { IN_DANGER, labelOf } from "./understanding/signs.ts";
import type { Heard, Understood } from "./understanding/Understood.ts";
import { asChosen, meantAlone } from "./understanding/understand.ts";

export interface Reply {
  /** The thinking, a short sentence each. */
  readonly steps: readonly string[];
  /** Markdown in simplified characters. */
  readonly answer: string;
  /** What a model is given: 日主：癸水，弱（12分） */
  readonly facts: readonly string[];
  /** Three to go on with. */
  readonly questions: readonly string[];
}

/** The numbers in an answer to an emergency are those of one country. */
const ELSEWHERE: Readonly<Partial<Record<Topic, string>>> = phrases.elsewhere;

/** What there is to say to a question, from computed facts alone. */
export function tell(
  asked: Understood & { readonly question: string },
  person: Person,
  told: string,
  now: number,
): Reply {
  const question = plainWords(asked.said ?? asked.question);
  const meaning = IN_DANGER.includes(asked.topic) ? undefined : wordMeant(question);
  if (asked.either && !meaning)
    return isAsking(asked.question) ? whichIsMeant(asked.either, person) : heardOut(told, person);
  // What was said to 他 or 她 is in the wordings to 您.
  const heard = ofTheirAnimal(byAnimals(onItsDay({ ...asked, question, person, told: inAddress(told), now })));
  const alone = meaning ?? wordingFor(heard, wordingsAlone(heard));
  const toSay = alone ? { lead: alone + (ELSEWHERE[heard.topic] ?? "") } : chartTells(heard);
  const isReckoned = wantsReckoning(heard) && (toSay.steps ?? []).length > 0;
  const other =
    !isReckoned && isInVain(toSay, heard) && meantAlone(asked.question, asked, now, chartedYear(person.chart));
  if (other) return tell({ ...other, question: asked.question }, person, told, now);
  const found = isReckoned ? toSay : asBefore(toSay, heard);
  const { steps = [], facts = [], questions = [] } = found;
  const text = isReckoned ? reckoning(steps, heard) : inMarkdown(found);
  const answer = alone ? text : addressed(text, heard);
  return {
    steps,
    answer: [answer, ...helpBeside(answer, asked, heard.told)].join("\n\n"),
    facts: [...factsOf(person), ...facts],
    questions: nextQuestions(heard, questions),
  };
}

/** Who helps, if somebody may need it, and the answer does not say so itself. */
function helpBeside(answer: string, { isWorrying, isUrgent }: Understood, told: string): string[] {
  if (isUrgent && !callsAmbulance(answer)) return [phrases.ambulance];
  return isWorrying && !offersHelp(answer) ? [inTurn(phrases.listeners, told)] : [];
}

/** Whoever tells something, and asks nothing, need not say what it is about. */
const heardOut = (told: string, person: Person): Reply => ({
  ...{ steps: [], answer: listening(inAddress(told)), facts: factsOf(person) },
  questions: [],
});

/** Where two things may be meant, one of them is to be tapped. */
function whichIsMeant(either: readonly Understood[], person: Person): Reply {
  const topics = either.map(({ topic }) => topic).join("，还是");
  return {
    steps: [],
    answer: `您问的是${topics}？点一下，我好接着说。`,
    facts: factsOf(person),
    questions: either.map(asChosen),
  };
}

/** 那天几点 after a list of days, or after two, asks about the best of them. */
function onItsDay(heard: Heard): Heard {
  const { topic, before } = heard;
  const isKnown = before?.time?.unit === "day" && !before.orTime;
  if (before?.topic !== "择日" || isKnown || !(topic in topics)) return heard;
  const day = dayChosen({ ...heard, ...before });
  return day === undefined ? heard : { ...heard, time: { unit: "day", day } };
}

const ANIMAL = "属[鼠牛虎兔龙蛇马羊猴鸡狗猪]";
const OF_TWO_ANIMALS = new RegExp(`${ANIMAL}.*${ANIMAL}|${ANIMAL}.*[跟和]我`);

/** 我属虎他属鼠，合不合 needs no chart of theirs. */
const byAnimals = (heard: Heard): Heard =>
  heard.matter === "合婚" && OF_TWO_ANIMALS.test(heard.question) ? { ...heard, matter: "生肖" } : heard;

/** 要不要去拜 after 我儿子属牛 is about that animal. */
function ofTheirAnimal(heard: Heard): Heard {
  const { topic, whose, question, told } = heard;
  if (topic !== "太岁" || !whose || new RegExp(ANIMAL).test(question)) return heard;
  const asked = told.split("\n").filter((line) => !line.startsWith("**"));
  const animal = asked.join("\n").match(new RegExp(ANIMAL, "g"))?.at(-1);
  return animal ? { ...heard, question: `${question}，${animal}` } : heard;
}

/** Sentences of which one is the whole answer: the chart has nothing to say of it. */
function wordingsAlone(heard: Heard): readonly string[] {
  const { topic } = heard;
  const matter = matterOf(heard);
  if (readingOf(heard) && !matter?.whole) return [];
  const { elsewhere = [], any = [], young } = matter ?? matterOf({ topic }) ?? {};
  if (young && isPupil(heard)) return young;
  // Whoever asks of the same thing once more wants nothing else of that matter.
  const ofCase = sentenceOfCase(heard) || (isAsking(heard.question) ? sentenceNamed(heard) : "");
  const here = ofCase ? [ofCase] : any;
  if (!isOfChild(heard)) return [...elsewhere, ...here];
  return heard.person.gender === 1 ? here.map((wording) => wording.replaceAll("他", "她")) : here;
}

/** What the chart tells, without what has been said before. */
function chartTells(heard: Heard): Found {
  // Of a child whose own record is open the chart tells, but not what is told to its parents.
  const talk = matterOf(heard)?.whole ? { ...heard, matter: undefined } : heard;
  return ledBy(adviceToParents(heard), withoutRepetition(explained(talk, foundFor(talk)), talk.told));
}

/** Once in a talk, and not to whoever asks how a year will go. */
function adviceToParents(heard: Heard): string {
  const { person, time, question, told } = heard;
  const isWanted = !person.isOwn && (!time || question.includes("怎么办"));
  return isWanted ? unsaid(told, ...(matterOf(heard)?.first ?? [])) : "";
}

function foundFor(heard: Heard): Found {
  if (isElsewhere(heard)) return ofSelf(heard);
  if (isOthers(heard)) return ofOthers(heard);
  if (isOtherBirth(heard)) return ofOtherBirth();
  if (FOR_ADULTS.includes(heard.topic) && isAboutChild(heard)) return childhood(heard);
  const advice = heard.topic === "感情" && isPupil(heard) ? unsaid(heard.told, ...(matterOf(heard)?.young ?? [])) : "";
  return advice ? { lead: advice } : (readingOf(heard) as Reading)(heard);
}

/** Whether it is about somebody who is a child at the time that is asked about. */
const isAboutChild = ({ time, person, now }: Heard) =>
  isChild(person, time && "year" in time ? time.year : time?.unit === "years" ? time.from : yearAt(now));

function childhood(heard: Heard): Found {
  const advice = heard.person.isOwn ? inTurn(matterOf(heard)?.young ?? [], heard.told) : "";
  if (advice) return { lead: advice };
  const character = topics.性格[""]({ ...heard, topic: "性格", matter: undefined });
  const called = heard.topic === "感情" ? "感情" : heard.topic === "财富" ? "钱" : "工作";
  return { ...ledBy(`年纪还小，${called}的事不急，先看性情和天分。`, character), questions: ["我的学业运如何？"] };
}

/** What a birth is judged to be. Whoever knows the art asks how that came about, and may judge otherwise. */
const JUDGED = ["五行", "五行/用神", "五行/忌神", "五行/缺不缺", "五行/多不多", "强弱", "格局", "格局/是不是"];
const GROUNDS = /为什么|凭什么|依据|道理|怎么(?:算|来的|定的|取的|得的|看出)/;
const asksForGrounds = (heard: Heard) => JUDGED.includes(labelOf(heard)) && GROUNDS.test(heard.question);

/** 领导骂我 and then 为什么 asks for no reckoning: that answer was advice. */
const wantsReckoning = (heard: Heard): boolean =>
  asksForGrounds(heard) || (asksWhy(heard.question) && (heard.time !== undefined || !matterOf(heard)?.any));

const OTHERWISE = "看法不一样，可以在命盘的“信息”里自己改强弱、喜忌和格局，我照着说。";

function reckoning(steps: readonly string[], heard: Heard): string {
  const told = `${inMarkdown({ lead: "是这样推算出来的：" })}\n\n${list(steps)}`;
  return JUDGED.includes(labelOf(heard)) ? `${told}\n\n${OTHERWISE}` : told;
}

const TERMS = new Map(Object.entries(phrases.terms));
/** What only heads a chart, or stands in the almanac: their meaning is the whole answer. */
const WORDS = new Map(Object.entries(phrases.words));
/** Whoever names one of these alone asks what it means, too. */
const BOARD_TERMS = new Map(Object.entries(phrases.boardTerms));

const ASKS_MEANING =
  /^什么[是叫]|((?:又|到底|究竟)?是什么(?:东西|玩意儿?)?|是?什么意思|怎么理解|是?(?:干嘛|干什么|做什么)用?的)[啊呀呢]?$/g;
/** 用神是什么意思 */
const termIn = (question: string): string => bare(question).replace(ASKS_MEANING, "");

/** 大运和流年有什么区别 */
const DIFFERENCE = /^(.+?)[和跟与](.+?)(?:有|是|的|到底)*(?:什么)?(?:区别|不同|不一样|差别)/;

function wordMeant(question: string): string | undefined {
  const [, ...both] = DIFFERENCE.exec(bare(question)) ?? [];
  const meanings = both.flatMap((term) => BOARD_TERMS.get(term) ?? WORDS.get(term) ?? TERMS.get(term) ?? []);
  if (meanings.length === 2) return meanings.join("");
  const term = termIn(question);
  return BOARD_TERMS.get(term.replace(/里?的/, "")) ?? (term === bare(question) ? undefined : WORDS.get(term));
}

/** What a term means goes before what it is for somebody. */
function explained({ question }: Heard, found: Found): Found {
  const term = termIn(question);
  const meaning = term === bare(question) ? undefined : TERMS.get(term);
  if (!meaning) return found;
  const { rest = [], ...known } = ledBy(meaning, found);
  return { ...known, rest: rest.filter((text) => !text.includes(meaning.slice(0, -1))) };
}

/** The base chart, as a model is told of it. */
function factsOf({ known, gender, chart, judgements, luck, record }: Person): string[] {
  const day = chart.pillars[2].getHeavenStem();
  const { qiangRuo, score, geJu, xiJiList } = judgements;
  return [
    `性别：${gender === 1 ? "女" : "男"}`,
    `四柱：${known.join(" ")}${record.hourUnknown ? "（时辰不详）" : ""}`,
    `日主：${day}${day.getElement()}，${qiangRuo}（${Math.round(score)}分）`,
    `格局：${geJu}`,
    `喜忌：${xiJiList.map(({ title, wuXing }) => title + wuXing).join("，")}`,
    `大运：${luck.periods.map(({ startYear, pillar, isSmall }) => (isSmall ? `${startYear}年起小运` : `${startYear}年起${pillar}`)).join("，")}`,
  ];
}
