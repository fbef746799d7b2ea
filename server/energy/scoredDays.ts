import type { WeeklyEnergyReminderModel } from "#contract/energy.ts";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { type DayFortune, dayFortune } from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import type { WhoseDays } from "../almanac/whoseDays.ts";
import { godsOf } from "../explain/godsOf.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import { isRetired } from "../readings/Person.ts";

/** A day of a week or a month, with what it means for somebody. */
export interface ScoredDay extends DayFortune {
  readonly year: number;
  /** 6月18日 */
  readonly date: string;
  readonly pillar: SixtyCycle;
}

/** Parts of life with a score of their own, as their advice calls them. */
const TOPICS = { cyScore: "财富", qgScore: "情感", syScore: "事业" };
export type Topic = keyof typeof TOPICS;

export const scoredDays = (days: readonly number[], person: WhoseDays): ScoredDay[] =>
  days.map((day) => {
    const [year, month, date] = fromDayNumber(day);
    return { ...dayFortune(day, person), year, date: `${month}月${date}日`, pillar: SixtyCycle.ofDay(day) };
  });

/** Not rounded. */
export const meanOf = (days: readonly ScoredDay[], score: Topic | "score"): number =>
  days.reduce((sum, day) => sum + day[score], 0) / days.length;

/** All days with the highest and with the lowest score. */
export function extremesOf(days: readonly ScoredDay[], score: Topic | "score") {
  const scores = days.map((day) => day[score]);
  const daysOf = (value: number) => days.filter((day) => day[score] === value);
  return { best: daysOf(Math.max(...scores)), weakest: daysOf(Math.min(...scores)) };
}

/** 6月14日至6月20日 */
export const timePeriodOf = (days: readonly ScoredDay[]) => `${days[0]?.date}至${days.at(-1)?.date}`;

/**
 * The weakest and the best day for a part of life, and for adults what the best one is good for. Old people have done
 * their work, and what is told of money is business.
 */
export function topicText(days: readonly ScoredDay[], topic: Topic, person: WhoseDays): string {
  const { best, weakest } = extremesOf(days, topic);
  const [high, low] = [best[0], weakest[0]] as [ScoredDay, ScoredDay];
  const told = ({ date, pillar }: ScoredDay) => `${date}（${pillar}）`;
  const scores = `${told(low)}最低，${low[topic]}分。${told(high)}最高，${high[topic]}分`;
  const isWithoutWork = topic !== "qgScore" && isRetired({ chart: person }, high.year);
  if (person.stage || isWithoutWork) return `${scores}。`;
  const gods = new Set(godsOf(high.pillar, person).map(({ god }) => god));
  const advice = [...gods].map((god) => paragraphsOf("hans", "dayTopics", TOPICS[topic] + god));
  return `${scores}，宜${advice.join("；也宜")}。`;
}

/** The days that meet a pillar of the birth as a whole. */
export const remindersOf = (days: readonly ScoredDay[]): WeeklyEnergyReminderModel[] =>
  days
    .filter(({ encounters }) => encounters.length > 0)
    .map(({ date, pillar, encounters }) => ({ date, ganZhi: pillar.getName(), descList: encounters }));
