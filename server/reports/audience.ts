import type { Subject } from "../chat/moments.ts";
import type { Person } from "../chat/Person.ts";
import type { ReportKind } from "./kinds.ts";

const GROWN_UP = 16;

export const isChild = ({ chart }: Person, year: number) => year - chart.clock.year < GROWN_UP;

/** Whether a life has luck in a year. */
export const livesIn = ({ luck }: Person, year: number): boolean =>
  luck.periods.some(({ startYear, endYear }) => startYear <= year && year <= endYear);

/** What years are compared for beside luck as a whole. A child has its school. */
export const subjectsFor = (person: Person, year: number): readonly Subject[] =>
  isChild(person, year) ? ["学业"] : ["事业", "财富", "感情"];

/** In whose words a time is told as a whole. */
export const wholeFor = (person: Person, year: number): Subject => (isChild(person, year) ? "学业" : "运势");

/** A report speaks to its person, but of a child, and of whoever has lived long ago. */
export function addressed(html: string, person: Person, year: number): string {
  if (person.isOver) return html.replaceAll("您", person.gender === 1 ? "她" : "他");
  return isChild(person, year) ? html.replaceAll("您", "孩子") : html;
}

/** What to go on with in the chat. */
export function questionsFor({ questions }: ReportKind, person: Person, year: number): readonly string[] {
  if (person.isOver) return ["八字是什么？", "是什么格局？", "性格怎么样？"];
  return isChild(person, year) ? ["今年学习顺利吗？", "学业运怎么样？", "性格怎么样？"] : questions;
}
