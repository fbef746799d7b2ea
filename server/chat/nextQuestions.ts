import { matterOf } from "../readings/matters.ts";
import { dayAt, yearAt } from "../readings/moments.ts";
import { isChild, yearsOld } from "../readings/Person.ts";
import type { Asked } from "../readings/Talk.ts";
import { isNewIn } from "../readings/told.ts";
import { AFTER_A_DEATH } from "../readings/topics/days.ts";
import type { Topic } from "../readings/topics.ts";
import { inThirdPerson } from "./addressed.ts";
import { FOR_ADULTS } from "./childhood.ts";
import suggestions from "./data/suggestions.json" with { type: "json" };
import { namesHelp } from "./help.ts";
import { isElsewhere } from "./others.ts";
import { isGrave } from "./understanding/danger.ts";
import { labelOf } from "./understanding/signs.ts";
import type { Heard, Understood } from "./understanding/Understood.ts";
import { understand } from "./understanding/understand.ts";

const offered = suggestions as Readonly<Partial<Record<Topic, readonly string[]>>>;

/** What people of an age seldom ask about, if they have not begun to. */
function isOfTheirAge(topic: Topic, { person, now }: Heard): boolean {
  const age = yearsOld(person, yearAt(now));
  if (topic === "感情" || topic === "事业") return age < OLD;
  return topic !== "学业" || age < GROWN_UP;
}
const OLD = 65;
const GROWN_UP = 30;

/** What is offered is offered often: it is read once a day. */
const read = new Map<string, Asked>();
const MOST = 10_000;

function meantBy(question: string, { person, now }: Heard): Asked {
  const firstYear = person.luck.periods[0]?.startYear ?? 0;
  const key = [question, firstYear, dayAt(now)].join();
  const known = read.get(key);
  if (known) return known;
  const { topic, matter, time } = understand(question, undefined, now, firstYear);
  if (read.size >= MOST) read.clear();
  read.set(key, { topic, matter, time });
  return { topic, matter, time };
}

/** Whether the chart can answer a question for this person, and has not just done so. */
function isFitting(question: string, heard: Heard): boolean {
  const { person, now } = heard;
  const { topic, matter, time } = meantBy(question, heard);
  if (topic === "紫微" && person.record.hourUnknown) return false;
  if (FOR_ADULTS.includes(topic) && isChild(person, yearAt(now))) return false;
  if (time && person.isOver) return false;
  // Whoever asked when a grandson marries has not begun to speak of their own love.
  if (topic !== heard.topic || heard.whose) return isOfTheirAge(topic, heard);
  return matter !== heard.matter || JSON.stringify(time) !== JSON.stringify(heard.time);
}

/** Questions about a topic; none after what has nothing to do with the chart, like 欠薪. */
const questionsAbout = (asked: Understood | undefined): readonly string[] =>
  (asked && !matterOf(asked)?.whole && offered[asked.topic]) || [];

/** Who asks for a day to bury somebody, or to visit a grave, has no wedding in mind. */
const isOfTheDead = (asked: Understood | undefined): boolean =>
  ["择日/安葬", "择日/扫墓祭祀", "自己/白事讲究"].includes(asked ? labelOf(asked) : "");

/** Nor has whoever looks after somebody, or divides what the dead have left, their own luck. */
const HARDSHIPS = ["健康/家人", "健康/照护", "健康/失智", "健康/养老院", "财富/遗产", "财富/父债"];

/** Three questions that have not been asked yet: of the same topic, or of different ones where nothing was understood. */
export function nextQuestions(heard: Heard, own: readonly string[]): string[] {
  const { before, told, question } = heard;
  // Whoever was just told where help is has something else in mind than 桃花.
  const last = told.slice(told.lastIndexOf("\n"));
  if (isGrave(heard) || HARDSHIPS.includes(labelOf(heard)) || namesHelp(last)) return [];
  // Whoever asked about themselves in vain is offered what this record tells.
  const asked = (each: string) => inThirdPerson(each, isElsewhere(heard) ? { ...heard, isSelf: false } : heard, "我");
  const isNew = (each: string) => isNewIn(told, asked(each)) && !question.includes(asked(each).replace("？", ""));
  const others = BEGINNINGS.flat().map((topic) => offered[topic]?.find(isNew) ?? "");
  const isMourning = isOfTheDead(heard) || isOfTheDead(before) || AFTER_A_DEATH.test(question);
  const all = isMourning ? own : [...own, ...questionsAbout(heard), ...questionsAbout(before), ...others];
  const next: string[] = [];
  for (const each of new Set(all))
    if (next.length < 3 && each && isNew(each) && isFitting(each, heard)) next.push(asked(each));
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
