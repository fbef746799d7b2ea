/*
 * Plays a whole conversation against `tell`: each question is understood in the light of the
 * previous one, and each answer joins what later answers count as told.
 */
import { chartedYear } from "#engines/bazi/index.ts";
import type { Person } from "../readings/Person.ts";
import { now } from "../readings/testPerson.ts";
import { tell } from "./tell.ts";
import type { Understood } from "./understanding/Understood.ts";
import { understand } from "./understanding/understand.ts";

/** A talk with somebody, question after question. */
export function testTalk(person: Person) {
  // Each turn adds two entries, question and answer, so `slice(-20)` hands on the last ten turns.
  const told: string[] = [];
  let last: Understood | undefined;
  return (question: string) => {
    last = understand(question, last, now, chartedYear(person.chart));
    const reply = tell({ ...last, question }, person, told.slice(-20).join("\n"), now);
    told.push(question, reply.answer);
    return reply;
  };
}
