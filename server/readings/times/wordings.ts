import type { LuckPeriod } from "#engines/bazi/index.ts";
import phrases from "../data/phrases.json" with { type: "json" };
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
import type { Person } from "../Person.ts";
import { pillarStep } from "../reasons.ts";
import { type Found, filled, listed, type Talk, wordingOf } from "../Talk.ts";

// How times are spoken of, whatever they are asked about.

/** How people call a part of life. */
export const CALLED: Readonly<Record<Subject, string>> = {
  运势: "运势",
  事业: "事业",
  财富: "财运",
  感情: "感情",
  学业: "学业",
};

/** How a time stands among others: 2027年的事业在这十年里靠后. */
export const standing = ({ unit, place, name }: Moment, subject: Subject, told: string): string =>
  filled(wordingOf(phrases[unit][place], told), { "@时": name, "@事": CALLED[subject] });

/** What to do at such a time. */
export const adviceFor = (place: Place, subject: Subject, told: string): string =>
  wordingOf(phrases.advice[subject][isUpper(place) ? "good" : isLower(place) ? "hard" : "middle"], told);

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
  if (period.isSmall || told.includes(decade)) return "";
  return year === period.startYear
    ? `（这一年起走${decade}，到${period.endYear}年）`
    : `（${decade}，${period.startYear}到${period.endYear}年）`;
}

/** So far back years count as just named. */
const LATELY = 400;

/** The two best years of the ten that come after one, if they are better. */
export function betterYears(person: Person, { year, score }: ScoredYear, subject: Subject): number[] {
  return yearsOf(person, subject)
    .filter((each) => each.year > year && each.year <= year + 10 && each.score > Math.max(0, score))
    .sort((one, other) => other.score - one.score)
    .slice(0, 2)
    .map((each) => each.year)
    .sort();
}

/** 往后看，2031年和2032年更顺。 Nothing when a time is over or good itself, or when these years have just been named. */
export function laterThan({ person, told, now }: Talk, { place, year, unit }: Moment, subject: Subject): string {
  const isPast = year.year < yearAt(now);
  const better = unit !== "year" || isPast || isUpper(place) ? [] : betterYears(person, year, subject);
  const lately = told.slice(-LATELY);
  if (better.every((each) => lately.includes(String(each)))) return "";
  return filled(wordingOf(phrases.later, told), { "@时": listed(better.map((each) => `${each}年`)) });
}

/** The best years of the coming twelve, unless they have just been named. */
export function goodYears({ person, told, now }: Talk, subject: Subject): string {
  const thisYear = yearAt(now);
  const best = yearsOf(person, subject)
    .filter(({ year }) => year >= thisYear && year < thisYear + YEARS_AHEAD)
    .sort((one, other) => other.score - one.score || one.year - other.year)
    .slice(0, 2)
    .map(({ year }) => year)
    .sort();
  const years = listed(best.map((year) => `${year}年`));
  return years && !told.slice(-LATELY).includes(years) ? `往后十二年，${years}最顺。` : "";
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

/** Who is not born yet, or has lived out all luck, has no such time. */
export function beyondLife({ person: { luck, isOver } }: Talk): Found {
  const [first, last] = [luck.periods[0]?.startYear, luck.periods.at(-1)?.endYear];
  return isOver
    ? {
        lead: `这张命盘的大运走到${last}年为止，往后的年份我不推算。`,
        rest: ["想看哪一段往事，可以说出年份。"],
      }
    : { lead: `我只看${first}年到${last}年之间的事。`, rest: ["换一个年份问问？"] };
}
