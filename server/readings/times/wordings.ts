import { type LuckPeriod, standOut } from "#engines/bazi/index.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { matterOf } from "../matters.ts";
import {
  isLower,
  isUpper,
  type Moment,
  monthsOf,
  type Place,
  type ScoredYear,
  type Subject,
  YEARS_AHEAD,
  yearAt,
  yearsOf,
} from "../moments.ts";
import { isChild, isRetired, type Person } from "../Person.ts";
import { pillarStep } from "../reasons.ts";
import { type Found, filled, listed, type Talk } from "../Talk.ts";
import { inTurn, isNewIn } from "../told.ts";

// How times are spoken of, whatever they are asked about.

/** How people call a part of life. */
export const CALLED: Readonly<Record<Subject, string>> = {
  运势: "运势",
  事业: "事业",
  财富: "财运",
  感情: "感情",
  学业: "学业",
};

const valuesOf = ({ name }: Moment, subject: Subject) => ({ "@时": name, "@事": CALLED[subject] });

/** How a time stands: 2027年的事业要多些耐心. */
export const standing = (moment: Moment, subject: Subject, told: string): string =>
  filled(inTurn(phrases[moment.unit][moment.place], told), valuesOf(moment, subject));

/** Whether that has been told, in whatever words. Nobody who asks what to do hears again that a year is hard. */
export const isStandingTold = (moment: Moment, subject: Subject, told: string): boolean =>
  phrases[moment.unit][moment.place].some((wording) => !isNewIn(told, filled(wording, valuesOf(moment, subject))));

type Advice = Readonly<Partial<Record<Subject, typeof phrases.advice.事业>>>;
const WHEN_OLD: Advice = phrases.adviceWhenOld;
const WHEN_YOUNG: Advice = phrases.adviceWhenYoung;

/** What to do at such a time. Old people have done their work, and children have none. */
export function adviceFor(
  place: Place,
  subject: Subject,
  { person, told, now }: Pick<Talk, "person" | "told" | "now">,
) {
  const year = yearAt(now);
  const ofAge = isRetired(person, year) ? WHEN_OLD : isChild(person, year) ? WHEN_YOUNG : phrases.advice;
  const advice = ofAge[subject] ?? phrases.advice[subject];
  return inTurn(advice[isUpper(place) ? "good" : isLower(place) ? "hard" : "middle"], told);
}

export const signed = (score: number) => (score < 0 ? `−${-score}` : String(score));

export const nameOf = ({ isSmall }: LuckPeriod) => (isSmall ? "小运" : "大运");

/** Which ten gods count doubly. */
export function ruleOf(subject: Subject, { gender }: Person): string {
  if (subject === "运势") return "按喜忌计分";
  const doubled = {
    事业: "官杀与印星",
    学业: "官杀与印星",
    财富: "财星与食伤",
    感情: gender === 1 ? "官杀" : "财星",
  };
  return `${doubled[subject]}加倍计分`;
}

/** In which ten years a year lies. It is told once. */
export function luckNote({ year, luck, period }: ScoredYear, told: string): string {
  const decade = `${luck}大运`;
  if (period.isSmall || !isNewIn(told, decade)) return "";
  return year === period.startYear
    ? `（这一年起走${decade}，到${period.endYear}年）`
    : `（${decade}，${period.startYear}到${period.endYear}年）`;
}

/** 11月和12月最顺，7月要慢一点 */
export function inShort(times: readonly { readonly name: string; readonly score: number }[]): string {
  const namesOf = (some: typeof times) => listed([...new Set(some.map(({ name }) => name))]);
  const { good, hard } = standOut(times, 2);
  const told = [good.length > 0 && `${namesOf(good)}最顺`, hard.length > 0 && `${namesOf(hard)}要慢一点`];
  return told.filter(Boolean).join("，") || "起伏不大";
}

/** So far back years count as just named. */
const LATELY = 400;

/** The two best years of the ten that come after one, if they are good and better. */
export function betterYears(person: Person, { year, score }: ScoredYear, subject: Subject): number[] {
  const better = yearsOf(person, subject).filter(
    (each) => each.year > year && each.year <= year + 10 && each.score > score,
  );
  return standOut(better, 2).good.map((each) => each.year);
}

/** Whether better years help: whoever sits an exam this summer cannot wait for 2032. */
export const canWait = (talk: Talk): boolean => !matterOf(talk)?.soon;

/**
 * 往后看，2031年和2032年更顺。 Nothing when a time is over or good itself, when these years have just been named, or for what
 * nobody waits years for.
 */
export function laterThan(talk: Talk, { place, year, unit }: Moment, subject: Subject): string {
  const { person, told, now } = talk;
  const isPast = year.year < yearAt(now);
  const isNone = unit !== "year" || isPast || isUpper(place) || !canWait(talk);
  const better = isNone ? [] : betterYears(person, year, subject);
  const lately = told.slice(-LATELY);
  if (better.every((each) => lately.includes(String(each)))) return "";
  return filled(inTurn(phrases.later, told), { "@时": listed(better.map((each) => `${each}年`)) });
}

/** 往后十二年, or where a life is not reckoned so far, 2027到2030年. */
export function spanOf(years: readonly ScoredYear[], now: number): string {
  const [from, to] = [years[0]?.year, years.at(-1)?.year];
  return from === yearAt(now) && years.length === YEARS_AHEAD ? "往后十二年" : `${from}到${to}年`;
}

/** The best years of the coming twelve, unless they have just been named. */
export function goodYears({ person, told, now }: Talk, subject: Subject): string {
  const thisYear = yearAt(now);
  const ahead = yearsOf(person, subject).filter(({ year }) => year >= thisYear && year < thisYear + YEARS_AHEAD);
  if (ahead.length < 2) return "";
  const years = listed(standOut(ahead, 2).good.map(({ year }) => `${year}年`));
  if (!years) return `${spanOf(ahead, now)}没有特别顺的年份，不必等哪一年。`;
  return told.slice(-LATELY).includes(years) ? "" : `${spanOf(ahead, now)}，${years}最顺。`;
}

/** What a model should know of a year. */
export function factsOfYear(person: Person, { year, pillar, luck, period }: ScoredYear, subject: Subject): string[] {
  const decade = yearsOf(person, subject).filter((each) => each.period === period);
  const months = monthsOf(person, year, subject).map(({ score }) => score);
  return [
    `${year}年：${pillar}，${nameOf(period)}${luck}，${pillarStep(pillar, person)}`,
    `${CALLED[subject]}得分（越高越顺）：${decade.map((each) => `${each.year}年${each.score}`).join("，")}`,
    `${year}年各月得分，从立春起：${months.join("，")}`,
  ];
}

/** Who is not born yet, or has lived out all luck, has no such time. The old have more luck as soon as they need it. */
export function beyondLife({ person: { luck, isOver } }: Talk): Found {
  const [first, last] = [luck.periods[0]?.startYear, luck.periods.at(-1)?.endYear];
  return isOver
    ? {
        lead: `这张命盘的大运走到${last}年为止，往后的年份我不推算。`,
        rest: ["想看哪一段往事，可以说出年份。"],
      }
    : {
        lead: `我先看${first}年到${last}年之间的事。`,
        rest: ["再往后的，到时候接着排。这只是排盘的习惯，和别的没有关系。换一个年份问问？"],
      };
}
