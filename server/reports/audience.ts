import { isAliveIn } from "#engines/bazi/index.ts";
import type { Subject } from "../readings/moments.ts";
import { isChild, isRetired, type Person, yearsOld } from "../readings/Person.ts";
import type { ReportKind } from "./kinds.ts";

const AT_SCHOOL = 6;
/** At eighteen most sit for the last examination of their school. */
const OUT_OF_SCHOOL = 19;

/** What a year can be about. */
export function stageOf(person: Person, year: number): "幼年" | "上学" | "成年" {
  if (yearsOld(person, year) < AT_SCHOOL) return "幼年";
  return isChild(person, year) ? "上学" : "成年";
}

export const isAlive = ({ chart }: Person, year: number) => isAliveIn(year, chart);

/** Whether a life has luck in a year. */
export const livesIn = ({ luck }: Person, year: number): boolean =>
  luck.periods.some(({ startYear, endYear }) => startYear <= year && year <= endYear);

/** Pupils are told of their school, and neither of love nor of money. */
export const isPupil = (person: Person, year: number): boolean => yearsOld(person, year) < OUT_OF_SCHOOL;

/** What years are compared for beside luck as a whole. */
export function subjectsFor(person: Person, year: number): readonly Subject[] {
  if (isPupil(person, year)) return ["学业"];
  return isRetired(person, year) ? ["财富", "感情"] : ["事业", "财富", "感情"];
}

/** In whose words a time is told as a whole. */
export const wholeFor = (person: Person, year: number): Subject => (isChild(person, year) ? "学业" : "运势");

/** A report speaks to its person, but of a child, and of whoever has lived long ago. */
export function addressed(html: string, person: Person, year: number): string {
  if (!isAlive(person, year)) return html.replaceAll("您", person.gender === 1 ? "她" : "他");
  return isChild(person, year) ? html.replaceAll("您", "孩子") : html;
}

/** What to go on with in the chat. */
export function questionsFor({ questions }: ReportKind, person: Person, year: number): readonly string[] {
  if (!livesIn(person, year)) return ["八字是什么？", "是什么格局？", "性格怎么样？"];
  if (stageOf(person, year) === "幼年") return ["性格怎么样？", "五行缺什么？", "适合什么颜色？"];
  if (isPupil(person, year)) return ["今年学习顺利吗？", "学业运怎么样？", "性格怎么样？"];
  return isRetired(person, year) ? ["今年哪几个月顺？", "现在走什么大运？", "性格怎么样？"] : questions;
}
