import { timeOfMinute } from "#engines/bazi/index.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { sentenceAlways } from "../matters.ts";
import { monthsOf, type ScoredMonth, type Subject, yearsOf } from "../moments.ts";
import type { Person } from "../Person.ts";
import { reasonOf, selfStep } from "../reasons.ts";
import { type Found, listed, type Talk, wordingOf } from "../Talk.ts";
import { beyondLife, CALLED, factsOfYear, signed } from "./wordings.ts";

/** The months of a year, with the two that have the highest scores and the two with the lowest. */
function rankedMonths(person: Person, year: number, subject: Subject) {
  const months = monthsOf(person, year, subject);
  const ranked = months.toSorted((one, other) => other.score - one.score);
  const namesOf = (some: readonly ScoredMonth[]) =>
    listed([...new Set(months.filter((month) => some.includes(month)).map(({ name }) => name))]);
  return {
    months,
    top: ranked[0] as ScoredMonth,
    best: namesOf(ranked.slice(0, 2)),
    worst: namesOf(ranked.slice(-2)),
  };
}

/** 一年里最顺的一段从12月7日起，约一个月。 */
export function bestMonth(person: Person, year: number, subject: Subject): string {
  const { year: inYear, month, day } = timeOfMinute(rankedMonths(person, year, subject).top.start);
  return `一年里最顺的一段从${inYear > year ? "次年" : ""}${month}月${day}日起，约一个月。`;
}

export function monthsInShort(person: Person, year: number): string {
  const { best, worst } = rankedMonths(person, year, "运势");
  return `一年里${best}最顺，${worst}宜放慢些。`;
}

/** Which months of a year are good. */
export function amongMonths(talk: Talk, number: number, subject: Subject): Found {
  const { person, told } = talk;
  const year = yearsOf(person, subject).find((each) => each.year === number);
  if (!year) return beyondLife(talk);
  const { months, top, best, worst } = rankedMonths(person, number, subject);
  return {
    lead: `${number}年的${CALLED[subject]}，${best}最顺，${worst}要慢一点。`,
    rest: [
      reasonOf({ pillar: top.pillar, unit: "month", place: "good" }, subject, person),
      sentenceAlways(talk) || wordingOf(phrases.advice[subject].good, told),
      "月份从每月六七日的节气算起。",
    ],
    steps: [
      `问的是${number}年（${year.pillar}）的十二个月。`,
      selfStep(person),
      `从立春起，每月得分：${months.map(({ score }) => signed(score)).join("、")}。`,
    ],
    facts: factsOfYear(person, year, subject),
  };
}
