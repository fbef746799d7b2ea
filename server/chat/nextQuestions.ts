import { dayAt, yearAt } from "../readings/moments.ts";
import { isChild } from "../readings/Person.ts";
import { inAddress } from "../readings/Talk.ts";
import type { Topic } from "../readings/topics.ts";
import suggestions from "./data/suggestions.json" with { type: "json" };
import { addressed, type Heard } from "./others.ts";
import { isGrave } from "./topicIn.ts";
import { understand } from "./understand.ts";

const offered = suggestions as Readonly<Partial<Record<Topic, readonly string[]>>>;

export const offersHelp = (answer: string): boolean => /12356|12338|110/.test(answer);

/** Whether the chart can answer a question for this person, and has not just done so. */
function isFitting(question: string, heard: Heard): boolean {
  const { person, now } = heard;
  const { topic, matter, time } = understand(question, undefined, now, person.luck.periods[0]?.startYear ?? 0);
  if (topic === "紫微" && person.record.hourUnknown) return false;
  if ((topic === "感情" || topic === "事业") && isChild(person, yearAt(now))) return false;
  return topic !== heard.topic || matter !== heard.matter || JSON.stringify(time) !== JSON.stringify(heard.time);
}

/** Three questions that have not been asked yet: of the same topic, or of different ones where nothing was understood. */
export function nextQuestions(heard: Heard, own: readonly string[]): string[] {
  const { topic, told, question, now } = heard;
  // Whoever was just told where help is has something else in mind than 桃花.
  if (isGrave(heard) || offersHelp(told.slice(told.lastIndexOf("\n")))) return [];
  const isNew = (each: string) => {
    const asked = addressed(each, heard, "我");
    return !told.includes(inAddress(asked)) && !question.includes(asked.replace("？", ""));
  };
  const ofOthers = Object.values(offered).map((some) => some?.find(isNew) ?? "");
  const turn = (dayAt(now) + told.length) % ofOthers.length;
  const others = [...ofOthers.slice(turn), ...ofOthers.slice(0, turn)];
  const all = [...own, ...(offered[topic] ?? []), ...others].filter((each) => each && isNew(each));
  const next: string[] = [];
  for (const each of new Set(all))
    if (next.length < 3 && isFitting(each, heard)) next.push(addressed(each, heard, "我"));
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
