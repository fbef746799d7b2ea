import { runningYear } from "#engines/bazi/index.ts";
import phrases from "./data/phrases.json" with { type: "json" };
import suggestions from "./data/suggestions.json" with { type: "json" };
import { yearAt } from "./moments.ts";
import { isChild, type Person } from "./Person.ts";
import { plainWords } from "./plainWords.ts";
import { bold, type Found, inAddress, isNewIn, type Talk, type Told, wordingOf } from "./Talk.ts";
import { dayAt } from "./timeIn.ts";
import { isGrave, matters, type Topic } from "./topicIn.ts";
import { birth } from "./topics/birth.ts";
import { career } from "./topics/career.ts";
import { classics } from "./topics/classics.ts";
import { chooseDay } from "./topics/days.ts";
import { wholeLife } from "./topics/decades.ts";
import { directions } from "./topics/directions.ts";
import { elements } from "./topics/elements.ts";
import { hours } from "./topics/hours.ts";
import { inTime } from "./topics/inTime.ts";
import { love } from "./topics/love.ts";
import { character, pattern, strength } from "./topics/nature.ts";
import { isElsewhere, isOfChild, isOthers, ofOthers, ofSelf } from "./topics/others.ts";
import { spirits } from "./topics/shensha.ts";
import { study } from "./topics/study.ts";
import { taiSui } from "./topics/taiSui.ts";
import { tenGods } from "./topics/tenGods.ts";
import { wealth } from "./topics/wealth.ts";
import { ziwei } from "./topics/ziwei.ts";
import { type Understood, understand } from "./understand.ts";

/** Sentences that are the whole answer, without a chart. */
const plain = (talk: Talk): Found => ({ answer: wordingOf(wordingsFor(talk), talk.told) });

/** Nobody is sent to the record that is open. */
function wordingsFor(talk: Talk): readonly string[] {
  const { topic, matter = "" } = talk;
  const all = matters[topic]?.[matter]?.any ?? matters[topic]?.[""]?.any ?? [];
  return isOfChild(talk) ? all.filter((wording) => !/自己的命盘|只有您的命盘/.test(wording)) : all;
}

function luck(talk: Talk): Found {
  if (talk.time) return inTime(talk, talk.time, "运势");
  if (/流年|注意|小心|好事|好消息/.test(talk.question))
    return inTime(talk, { unit: "year", year: yearAt(talk.now) }, "运势");
  // Whoever complains speaks of now.
  if (/压力|累|苦|倒霉|霉运|不顺|难/.test(talk.question))
    return inTime(talk, { unit: "year", year: runningYear(talk.now) }, "运势");
  if (/办法|建议|改运|怎么.{0,2}(提高|改善|变好|转运)/.test(talk.question)) return elements(talk);
  const isPresent = talk.person.isOver || /什么运|运气|走运/.test(talk.question);
  return isPresent ? inTime(talk, { unit: "decade", steps: 0 }, "运势") : wholeLife(talk);
}

const topics: Readonly<Record<Topic, (talk: Talk) => Found>> = {
  事业: career,
  财富: wealth,
  感情: love,
  学业: study,
  运势: luck,
  太岁: taiSui,
  五行: elements,
  强弱: strength,
  格局: pattern,
  性格: character,
  十神: tenGods,
  神煞: spirits,
  紫微: ziwei,
  生辰: birth,
  择日: chooseDay,
  时辰: hours,
  方位: directions,
  古籍: classics,
  健康: plain,
  自己: plain,
  问候: plain,
  题外: plain,
  不懂: plain,
  危急: plain,
};

/** Whether it is about somebody who is a child at the time that is asked about. */
const isAboutChild = ({ time, person, now }: Talk) =>
  isChild(person, time?.unit === "year" || time?.unit === "month" ? time.year : yearAt(now));

function childhood(talk: Talk): Found {
  const { answer, ...found } = character({ ...talk, matter: undefined });
  const lead =
    talk.topic === "感情" ? "年纪还小，感情的事不急，先看性情。" : "年纪还小，工作的事不急，先看性情和天分。";
  return { ...found, answer: `${bold(lead)} ${answer.replaceAll(/\*\* ?/g, "")}`, questions: ["我的学业运如何？"] };
}

/** Whoever asks only this wants to know how the last answer came about. */
const WHY = /^(那|这)?(是)?为什么(这么.)?(呢|啊)?[？?]?$/;

const reckoning = (steps: readonly string[]) =>
  `${bold("是这样推算出来的：")}\n\n${steps.map((step) => `- ${step}`).join("\n")}`;

const TERMS = Object.entries(phrases.terms);

/** What a term means goes before what it is for somebody. */
function explained({ question }: Talk, answer: string): string {
  const asked = /^(?:什么是|什么叫)?(.+?)(?:是什么|什么意思|是什么意思|怎么理解)?[？?]?$/.exec(question)?.[1];
  const [term, meaning] = TERMS.find(([name]) => name === asked) ?? [];
  if (!term || !meaning || question.replace(/[？?]$/, "") === term) return answer;
  const sentences = answer.replaceAll(/\*\*(.+?)\*\* ?/g, "$1").match(/[^。]+。?/g) ?? [];
  return `${bold(meaning)} ${sentences.filter((each) => !each.includes(meaning.slice(0, -1))).join("")}`;
}

function answererOf(talk: Talk): (talk: Talk) => Found {
  const { topic, matter = "" } = talk;
  if (matters[topic]?.[matter]?.whole) return plain;
  if (isElsewhere(talk)) return ofSelf;
  if (isOthers(talk)) return ofOthers;
  const isForAdults = topic === "感情" || topic === "事业";
  return isForAdults && isAboutChild(talk) ? childhood : topics[topic];
}

/** What there is to say to a question, from computed facts alone. */
export function tell(
  asked: Understood & { readonly question: string },
  person: Person,
  told: string,
  now: number,
): Told {
  // What was said to 他 or 她 is in the wordings to 您.
  const whole: Talk = { ...asked, question: plainWords(asked.question), person, told: inAddress(told), now };
  // Of a child whose own record is open the chart tells.
  const isToldByChart = isOfChild(whole) && wordingsFor(whole).length === 0;
  const talk = isToldByChart ? { ...whole, matter: undefined } : whole;
  const answerTo = answererOf(talk);
  const found = answerTo(talk);
  const { steps = [], facts = [], questions = [] } = found;
  const reply = WHY.test(asked.question) && steps.length > 0 ? reckoning(steps) : explained(talk, found.answer);
  const answer = answerTo === plain ? reply : addressed(withoutRepetition(reply, talk.told), talk);
  return {
    steps,
    answer: asked.isWorrying && !HELPLINE.test(answer) ? `${answer}\n\n${phrases.listeners}` : answer,
    facts: [...factsOf(person), ...facts],
    questions: nextQuestions(talk, questions),
  };
}

/** An answer is not made shorter than this to keep it from repeating itself. */
const SHORTEST = 40;

/** Leaves out what has been said before in the talk, but for the first sentence, which answers the question. */
export function withoutRepetition(answer: string, told: string): string {
  const [, lead = "", rest = ""] = /^(\*\*.+?\*\* *)(.*)$/.exec(answer) ?? [];
  const sentences = rest.match(/[^。]+。?/g) ?? [];
  const short = lead + sentences.filter((sentence) => isNewIn(told, sentence.trim())).join("");
  return (short.length < SHORTEST ? answer : short).replaceAll(/ {2,}/g, " ").trim();
}

/** 您 in an answer, and 我 in what to ask next, is the member; anybody else is spoken of. */
const addressed = (text: string, { person, isSelf }: Talk, who: "您" | "我" = "您"): string =>
  person.isOwn || isSelf ? text : text.replaceAll(who, person.gender === 1 ? "她" : "他");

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

const offered = suggestions as Readonly<Partial<Record<Topic, readonly string[]>>>;

/** Whoever was just told where help is has something else in mind than 桃花. */
const HELPLINE = /12356|12338|110/;

/** Whether the chart can answer a question for this person, and has not just done so. */
function isFitting(question: string, talk: Talk): boolean {
  const { person, now } = talk;
  const { topic, matter, time } = understand(question, undefined, now, person.luck.periods[0]?.startYear ?? 0);
  if (topic === "紫微" && person.record.hourUnknown) return false;
  if ((topic === "感情" || topic === "事业") && isChild(person, yearAt(now))) return false;
  return topic !== talk.topic || matter !== talk.matter || JSON.stringify(time) !== JSON.stringify(talk.time);
}

/** Three questions that have not been asked yet: of the same topic, or of different ones where nothing was understood. */
function nextQuestions(talk: Talk, own: readonly string[]): string[] {
  const { topic, told, question, now } = talk;
  if (isGrave(talk) || HELPLINE.test(told.slice(told.lastIndexOf("\n")))) return [];
  const isNew = (each: string) => {
    const asked = addressed(each, talk, "我");
    return !told.includes(inAddress(asked)) && !question.includes(asked.replace("？", ""));
  };
  const ofOthers = Object.values(offered).map((some) => some?.find(isNew) ?? "");
  const turn = (dayAt(now) + told.length) % ofOthers.length;
  const others = [...ofOthers.slice(turn), ...ofOthers.slice(0, turn)];
  const all = [...own, ...(offered[topic] ?? []), ...others].filter((each) => each && isNew(each));
  const next: string[] = [];
  for (const each of new Set(all)) if (next.length < 3 && isFitting(each, talk)) next.push(addressed(each, talk, "我"));
  return next;
}

/** Topics for a question each: how things go, what moves most people, and what the charts know besides. */
const BEGINNINGS: readonly (readonly Topic[])[] = [
  ["运势", "事业", "太岁"],
  ["感情", "财富", "学业"],
  ["性格", "紫微", "择日", "五行", "强弱", "方位", "古籍", "格局"],
];

/** Questions to begin with, of different topics, other ones each day. */
export const questionsOfDay = (now: number, number: number): string[] =>
  Array.from({ length: number }, (_, i) => {
    const topics = BEGINNINGS[i % BEGINNINGS.length] ?? [];
    const questions = topics.flatMap((topic) => offered[topic] ?? []);
    return questions[(dayAt(now) + Math.floor(i / BEGINNINGS.length)) % questions.length] ?? "";
  });
