/*
 * Compares the days of a stretch, names the whole range in the lead and gives reason and advice
 * for one day that stands out. A stretch with fewer than two usable days is handed to atMoment.
 */
import { standOut } from "#engines/bazi/index.ts";
import { type AskedTime, momentOf, type Subject } from "../moments.ts";
import { reasonOf, selfStep } from "../reasons.ts";
import type { Found, Talk } from "../Talk.ts";
import { atMoment } from "./atMoment.ts";
import { adviceFor, CALLED, inShort, signed } from "./wordings.ts";

/** Which days of a week are good. */
export function amongDays(talk: Talk, { from, to }: Extract<AskedTime, { unit: "days" }>, subject: Subject): Found {
  const { person, now } = talk;
  // Both ends count: from 3 to 5 makes three days. A day without a moment becomes an empty list
  // and drops out.
  const days = Array.from({ length: to - from + 1 }, (_, i) => from + i).flatMap(
    (day) => momentOf(person, { unit: "day", day }, subject, now) ?? [],
  );
  const [first, ...others] = days;
  const last = others.at(-1);
  if (!first || !last) return atMoment(talk, { unit: "day", day: from }, subject);
  const { good, hard } = standOut(days, 2);
  // A good day goes before a hard one, and the first day stands in when none stands out.
  const [shown = first] = [...good, ...hard];
  return {
    lead: `${first.name}到${last.name}的${CALLED[subject]}，${inShort(days)}。`,
    rest: [reasonOf(shown, subject, person, shown.year.year), adviceFor(shown.place, subject, talk)],
    steps: [selfStep(person), `每天得分：${days.map(({ name, score }) => `${name}${signed(score)}`).join("、")}。`],
    questions: [`${shown.name}几点是吉时？`],
  };
}
