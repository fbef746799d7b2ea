import { minuteOf, type Term, termAt, timeOfMinute } from "#engines/bazi/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

type TermRules = Pick<ZhengyuRules, "qisuo">;

/** A solar term by its running number, 24 × year being the 冬至 before it. 平气法 parts the time between two of those evenly. */
function termBy({ qisuo }: TermRules, term: number): Term {
  if (qisuo === 0) return termAt(term);
  const solstice = term - (term % 24);
  const [start, end] = [solstice, solstice + 24].map((each) => minuteOf(termAt(each).time)) as [number, number];
  return {
    name: termAt(term).name,
    time: timeOfMinute(Math.round(start + ((end - start) * (term - solstice)) / 24)),
  };
}

const minuteBy = (rules: TermRules, term: number) => minuteOf(termBy(rules, term).time);

/** The running number of the last term before a moment in Beijing. */
function lastTerm(season: WallTime, rules: TermRules): number {
  let term = 24 * season.year + 2 * season.month + 2;
  while (minuteBy(rules, term) > minuteOf(season)) term--;
  return term;
}

export function termsAround(season: WallTime, rules: TermRules): readonly [Term, Term] {
  const last = lastTerm(season, rules);
  return [termBy(rules, last), termBy(rules, last + 1)];
}

/** How many days a moment is from the 节 that began its month, or from the one that ends it. */
export function daysFromMonth(season: WallTime, rules: TermRules, edge: "start" | "end"): number {
  const last = lastTerm(season, rules);
  // Those with odd numbers begin a month.
  const start = last % 2 === 0 ? last - 1 : last;
  return Math.abs(minuteOf(season) - minuteBy(rules, edge === "start" ? start : start + 2)) / 1440;
}

/** How far the year has gone since 春分, a term being 1: 1.5 lies in the middle between 清明 and 谷雨. */
export function placeAmongTerms(season: WallTime, rules: TermRules): number {
  const last = lastTerm(season, rules);
  const [start, end] = [minuteBy(rules, last), minuteBy(rules, last + 1)];
  return modulo(last - EQUINOX, 24) + (minuteOf(season) - start) / (end - start);
}

/** 春分 among the terms of a year. */
const EQUINOX = 6;
