/*
 * Scores the months of one year, either to name the single best stretch or to answer in full which
 * months are good or hard. The full answer first makes sure the year lies within the person's
 * years, then drops months already over, and only then picks what stands out, so past months
 * cannot be recommended.
 */
import { minuteAt, standOut, timeOfMinute } from "#engines/bazi/index.ts";
import { textFor } from "../matters.ts";
import { monthsOf, type Subject, yearAt, yearsOf } from "../moments.ts";
import type { Person } from "../Person.ts";
import { reasonOf, selfStep } from "../reasons.ts";
import type { Found, Talk } from "../Talk.ts";
import { adviceFor, beyondLife, CALLED, factsOfYear, inShort, signed } from "./wordings.ts";

/** 一年里最顺的一段从12月7日起，约一个月。 Nothing where no month stands out. */
export function bestMonth(person: Person, inYear: number, subject: Subject): string {
  const [best] = standOut(monthsOf(person, inYear, subject), 1).good;
  if (!best) return "";
  // The months of a year can run into the next calendar year: a start in January 2028 for the year
  // 2027 is told as 次年1月.
  const { year, month, day } = timeOfMinute(best.start);
  return `一年里最顺的一段从${year > inYear ? "次年" : ""}${month}月${day}日起，约一个月。`;
}

/** Which months of a year are good. */
export function amongMonths(talk: Talk, number: number, subject: Subject): Found {
  const { person, now } = talk;
  const year = yearsOf(person, subject).find((each) => each.year === number);
  if (!year) return beyondLife(talk);
  const all = monthsOf(person, number, subject);
  // Of the present year nobody waits for months that are over.
  const months = number === yearAt(now) ? all.filter(({ end }) => end > minuteAt(now)) : all;
  // Filled only when months were dropped, so a year still complete is told as twelve months.
  const later = months.length < all.length ? "往后几个月" : "";
  const { good, hard } = standOut(months, 2);
  // The first good month is explained, or the first hard one if there is no good one; with
  // neither, the reason stays empty.
  const [shown] = [...good, ...hard];
  const place = good.length > 0 ? "good" : "hard";
  // Whoever asks for good ones is not answered by hard ones alone.
  const none = shown && place === "hard" ? "没有特别顺的月份，" : "";
  // Advice is left out for years before the present one; otherwise text for the matter goes before
  // the general advice.
  return {
    lead: `${number}年${later}的${CALLED[subject]}，${none}${inShort(months)}。`,
    rest: [
      shown ? reasonOf({ pillar: shown.pillar, unit: "month", place }, subject, person, number) : "",
      number < yearAt(now) ? "" : textFor(talk) || adviceFor(place, subject, talk),
      "月份从每月六七日的节气算起。",
    ],
    steps: [
      `问的是${number}年（${year.pillar}）的${later || "十二个月"}。`,
      selfStep(person),
      `从${months[0]?.name}起，每月得分：${months.map(({ score }) => signed(score)).join("、")}。`,
    ],
    facts: factsOfYear(person, year, subject),
  };
}
