import { chartedYear } from "#engines/bazi/index.ts";
import phrases from "../readings/data/phrases.json" with { type: "json" };
import { matterOf, sentenceOfCase } from "../readings/matters.ts";
import { yearAt } from "../readings/moments.ts";
import { isChild, type Person } from "../readings/Person.ts";
import { type Found, inAddress, ledBy, type Reading, unsaid, wordingOf } from "../readings/Talk.ts";
import { dayChosen } from "../readings/topics/days.ts";
import { readingOf, type Topic, topics } from "../readings/topics.ts";
import { withoutRepetition } from "../readings/withoutRepetition.ts";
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
import { IN_DANGER } from "./understanding/signs.ts";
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
  const heard = byAnimals(onItsDay({ ...asked, question, person, told: inAddress(told), now }));
  const alone = meaning ?? wordingFor(heard, wordingsAlone(heard));
  const toSay = alone ? { lead: alone + (ELSEWHERE[heard.topic] ?? "") } : chartTells(heard);
  const other = isInVain(toSay, heard) && meantAlone(asked.question, asked, now, chartedYear(person.chart));
  if (other) return tell({ ...other, question: asked.question }, person, told, now);
  const found = asBefore(toSay, heard);
  const { steps = [], facts = [], questions = [] } = found;
  const text = wantsReckoning(heard) && steps.length > 0 ? reckoning(steps) : inMarkdown(found);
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
  return isWorrying && !offersHelp(answer) ? [wordingOf(phrases.listeners, told)] : [];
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

/** Sentences of which one is the whole answer: the chart has nothing to say of it. */
function wordingsAlone(heard: Heard): readonly string[] {
  const { topic } = heard;
  const matter = matterOf(heard);
  if (readingOf(heard) && !matter?.whole) return [];
  const { elsewhere = [], any = [], young } = matter ?? matterOf({ topic }) ?? {};
  if (young && isPupil(heard)) return young;
  const ofCase = sentenceOfCase(heard);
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
  const advice = heard.person.isOwn ? wordingOf(matterOf(heard)?.young ?? [], heard.told) : "";
  if (advice) return { lead: advice };
  const character = topics.性格[""]({ ...heard, topic: "性格", matter: undefined });
  const called = heard.topic === "感情" ? "感情" : heard.topic === "财富" ? "钱" : "工作";
  return { ...ledBy(`年纪还小，${called}的事不急，先看性情和天分。`, character), questions: ["我的学业运如何？"] };
}

/** 领导骂我 and then 为什么 asks for no reckoning: that answer was advice. */
const wantsReckoning = (heard: Heard) => asksWhy(heard.question) && (heard.time || !matterOf(heard)?.any);

const reckoning = (steps: readonly string[]) => `${inMarkdown({ lead: "是这样推算出来的：" })}\n\n${list(steps)}`;

const TERMS = new Map(Object.entries(phrases.terms));
/** What only heads a chart, or stands in the almanac: their meaning is the whole answer. */
const WORDS = new Map(Object.entries(phrases.words));
/** Whoever names one of these alone asks what it means, too. */
const BOARD_TERMS = new Map(Object.entries(phrases.boardTerms));

/** 用神是什么意思 */
const termIn = (question: string): string =>
  bare(question).replace(/^什么[是叫]|(是什么|是?什么意思|怎么理解)[啊呀呢]?$/g, "");

function wordMeant(question: string): string | undefined {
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
