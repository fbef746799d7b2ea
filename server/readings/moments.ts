import {
  flowingMonths,
  isGood,
  isHard,
  type LuckPeriod,
  type LuckYear,
  luckYears,
  minuteAt,
  minuteOf,
  pillarOfYear,
  runningYear,
  type ScoreTopic,
  timeOfMinute,
  yearScore,
} from "#engines/bazi/index.ts";
import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { solarMonthAround } from "#engines/days/index.ts";
import { SixtyCycle, SixtyCycleDay, SolarDay } from "#engines/kairal/index.ts";
import { dayOf } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import type { Person } from "./Person.ts";

/** The time that a question is about. Years are those of the calendar: who asks about this year means it before 立春 too. */
export type AskedTime =
  /** A day by its running number. */
  | { readonly unit: "day"; readonly day: number }
  /** Some days, or which of them: 下周哪天 */
  | { readonly unit: "days"; readonly from: number; readonly to: number; readonly isWeekend?: boolean }
  | { readonly unit: "month"; readonly year: number; readonly month: number }
  | { readonly unit: "year"; readonly year: number }
  /** Which months of a year: 哪几个月顺 */
  | { readonly unit: "months"; readonly year: number }
  /** Which of these years, or which of them are hard: 哪几年要小心 */
  | { readonly unit: "years"; readonly from: number; readonly to: number; readonly isHard?: boolean }
  /** The present ten years of luck, the next, or those that are named: 庚寅 */
  | { readonly unit: "decade"; readonly steps: 0 | 1; readonly pillar?: string | undefined }
  /** Which ten years of a life. */
  | { readonly unit: "decades" };

/** So many years are looked through when nobody says how many. */
export const YEARS_AHEAD = 12;
/** So many days. */
export const DAYS_AHEAD = 30;

/** The calendar year in Beijing. */
export const yearAt = (now: number): number => timeOfMinute(minuteAt(now)).year;

/** The running number of the day in Beijing. */
export const dayAt = (now: number): number => dayOf(timeOfMinute(minuteAt(now)));

export const comingDays = (today: number): AskedTime => ({ unit: "days", from: today, to: today + DAYS_AHEAD - 1 });

export const isWeekend = (day: number): boolean => modulo(day, 7) >= 5;

/** The days of a year, a month or a week that are not over, or else the next thirty. */
export function daysIn(time: AskedTime | undefined, today: number): readonly number[] {
  const from = (first: number, next: number) => Array.from({ length: next - first }, (_, i) => first + i);
  const left = (first: number, next: number) => from(today > first && today < next ? today : first, next);
  if (time?.unit === "days") return from(time.from, time.to + 1).filter((day) => !time.isWeekend || isWeekend(day));
  if (time?.unit === "year" || time?.unit === "months")
    return left(toDayNumber(time.year, 1, 1), toDayNumber(time.year + 1, 1, 1));
  if (time?.unit !== "month") return from(today, today + DAYS_AHEAD);
  const next = toDayNumber(time.year + Math.floor(time.month / 12), (time.month % 12) + 1, 1);
  return left(toDayNumber(time.year, time.month, 1), next);
}

/** What times are compared for. */
export type Subject = "运势" | "事业" | "财富" | "感情" | "学业";

const TOPICS: Readonly<Record<Subject, ScoreTopic | undefined>> = {
  运势: undefined,
  事业: "career",
  财富: "wealth",
  感情: "relationship",
  学业: "career",
};

export const scoreOf = ({ self }: Person, pillar: SixtyCycle, around: SixtyCycle, subject: Subject): number =>
  yearScore(self, pillar, around, TOPICS[subject]);

export interface ScoredYear extends LuckYear {
  readonly score: number;
  readonly period: LuckPeriod;
}

/** All years of a life. */
export const yearsOf = (person: Person, subject: Subject): ScoredYear[] =>
  person.luck.periods.flatMap((period) =>
    luckYears(person.chart, person.luck, period).map((year) => ({
      ...year,
      period,
      score: scoreOf(person, year.pillar, year.luck, subject),
    })),
  );

/** The ten years that share their luck with one; before the first luck, the first ten. */
export function yearsAround(person: Person, year: number, subject: Subject): readonly ScoredYear[] {
  const all = yearsOf(person, subject);
  const period = all.find((each) => each.year === year)?.period;
  return period?.isSmall ? all.slice(0, 10) : all.filter((each) => each.period === period);
}

export interface ScoredMonth {
  /** 12月, by the date on which it begins. */
  readonly name: string;
  readonly pillar: SixtyCycle;
  readonly start: number;
  readonly end: number;
  readonly score: number;
}

/** The twelve months of a year from 立春 on. */
export const monthsOf = (person: Person, year: number, subject: Subject): ScoredMonth[] =>
  flowingMonths(year).map(({ pillar, start, end }) => {
    const begins = timeOfMinute(start);
    return {
      name: `${begins.year > year ? "次年" : ""}${begins.month}月`,
      ...{ pillar, start, end },
      score: scoreOf(person, pillar, pillarOfYear(year), subject),
    };
  });

/** How a time stands, and whether none of its neighbours stands so well or so badly. */
export type Place = "best" | "good" | "middle" | "hard" | "worst";

export function placeOf(score: number, all: readonly number[]): Place {
  if (isGood(score)) return all.filter((other) => other >= score).length > 1 ? "good" : "best";
  if (isHard(score)) return all.filter((other) => other <= score).length > 1 ? "hard" : "worst";
  return "middle";
}

/** A year, a month or a day that somebody asks about. */
export interface Moment {
  readonly unit: "year" | "month" | "day";
  /** 2027年, 3月, 1月4日 */
  readonly name: string;
  readonly pillar: SixtyCycle;
  /** Of a day its running number. */
  readonly day?: number;
  readonly score: number;
  readonly place: Place;
  /** The flowing year in which it lies, with its luck. */
  readonly year: ScoredYear;
}

export type Single = Extract<AskedTime, { unit: Moment["unit"] }>;

/** Nothing when that life has no such time. */
export function momentOf(person: Person, time: Single, subject: Subject, now: number): Moment | undefined {
  const years = yearsOf(person, subject);
  const find = (year: number) => years.find((each) => each.year === year);
  const thisYear = yearAt(now);
  if (time.unit === "year") {
    const year = find(time.year);
    if (!year) return undefined;
    const decade = yearsAround(person, time.year, subject).map(({ score }) => score);
    return { unit: "year", name: `${time.year}年`, pillar: year.pillar, ...scored(year.score, decade), year };
  }
  if (time.unit === "month") {
    // The month's pillar changes in its first days: most of it belongs to the new one.
    const most = minuteOf({ year: time.year, month: time.month, day: 20, hour: 0, minute: 0, second: 0 });
    const ofYear = time.month === 1 ? time.year - 1 : time.year;
    const [year, months] = [find(ofYear), monthsOf(person, ofYear, subject)];
    const month = months.find(({ start, end }) => start <= most && most < end);
    if (!year || !month) return undefined;
    const name = `${time.year === thisYear ? "" : `${time.year}年`}${time.month}月`;
    const all = months.map(({ score }) => score);
    return { unit: "month", name, pillar: month.pillar, ...scored(month.score, all), year };
  }
  const [ofYear, month, date] = fromDayNumber(time.day);
  const year = find(runningYear(Date.UTC(ofYear, month - 1, date, 4)));
  if (!year) return undefined;
  const around = SixtyCycleDay.fromSolarDay(SolarDay.fromDayNumber(time.day)).getMonth();
  const scoreOn = (day: number) => scoreOf(person, SixtyCycle.ofDay(day), around, subject);
  const all = solarMonthAround(time.day).map(scoreOn);
  const near = ["今天", "明天", "后天"][time.day - dayAt(now)];
  const name = near ?? `${ofYear === thisYear ? "" : `${ofYear}年`}${month}月${date}日`;
  const { day } = time;
  return { unit: "day", name, day, pillar: SixtyCycle.ofDay(day), ...scored(scoreOn(day), all), year };
}

const scored = (score: number, all: readonly number[]) => ({ score, place: placeOf(score, all) });

export const isUpper = (place: Place | undefined) => place === "best" || place === "good";
export const isLower = (place: Place | undefined) => place === "hard" || place === "worst";
