import { J2000 } from "#engines/civilCalendar/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import type { PillarRules } from "../birth/fourPillars.ts";
import { pillarOfMonth, startOfMonth, termOfMonth } from "../birth/solarMonths.ts";

/** A month, day, double hour or ten minutes with its pillar. It lasts from one minute in Beijing to another. */
export interface FlowingPeriod {
  readonly pillar: SixtyCycle;
  readonly start: number;
  readonly end: number;
}

const HOUR = 60;
const DAY = 24 * HOUR;

const midnightBefore = (minute: number) => minute - modulo(minute, DAY);

export interface FlowingMonth extends FlowingPeriod {
  /** The solar term that opens it. */
  readonly term: string;
}

/** The twelve months of a year from 立春 on. They begin with the day of their solar term. */
export const flowingMonths = (year: number): FlowingMonth[] =>
  Array.from({ length: 12 }, (_, i) => {
    const month = 12 * year + i;
    return {
      term: termOfMonth(month),
      pillar: pillarOfMonth(month),
      start: midnightBefore(startOfMonth(month)),
      end: midnightBefore(startOfMonth(month + 1)),
    };
  });

/** The days of a month, 0 being 寅. */
export function flowingDays(year: number, month: number): FlowingPeriod[] {
  const { start, end } = flowingMonths(year)[month] as FlowingPeriod;
  return Array.from({ length: (end - start) / DAY }, (_, i) => {
    const midnight = start + i * DAY;
    return { pillar: SixtyCycle.ofDay(J2000 + midnight / DAY), start: midnight, end: midnight + DAY };
  });
}

/**
 * The double hours of a day. It begins at 23:00 of the evening before, or else at midnight: then the first hour is only
 * the later half of its own, and the earlier half of the next day's closes the day.
 */
export function flowingHours({ pillar, start }: FlowingPeriod, { ziShiWeiMing }: Pick<PillarRules, "ziShiWeiMing">) {
  const first = new SixtyCycle(12 * pillar.getHeavenStem().index);
  const hours = Array.from({ length: 13 }, (_, i): FlowingPeriod => {
    const from = start + (2 * i - 1) * HOUR;
    return { pillar: first.next(i), start: from, end: from + 2 * HOUR };
  });
  if (ziShiWeiMing === 1) return hours.slice(0, 12);
  const end = start + DAY;
  return hours.map((hour) => ({ ...hour, start: Math.max(hour.start, start), end: Math.min(hour.end, end) }));
}

/** Ten minutes each, as a day has its double hours. */
export function flowingMinutes({ pillar, start, end }: FlowingPeriod): FlowingPeriod[] {
  const first = new SixtyCycle(12 * pillar.getHeavenStem().index);
  const isLaterHalf = start % DAY === 0;
  return Array.from({ length: (end - start) / 10 }, (_, i) => ({
    pillar: first.next(isLaterHalf ? i + 6 : i),
    start: start + 10 * i,
    end: start + 10 * (i + 1),
  }));
}
