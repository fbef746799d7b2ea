/*
 * Sums up the scores of a year's months in one short title. It first looks for a lasting turn, a
 * month from which the rest is clearly better or worse than what came before. Failing that, it
 * takes the longest good or hard stretch, and if neither is far enough from the mean it says that
 * little changes.
 */
import { isGood, isHard, timeOfMinute } from "#engines/bazi/index.ts";
import type { ScoredMonth } from "../../readings/moments.ts";

/**
 * Gives NaN for no months, so the runs below are checked for length first.
 */
const meanOf = (months: readonly ScoredMonth[]) => months.reduce((sum, { score }) => sum + score, 0) / months.length;

/** So much better or worse on the whole is a turn. */
const TURN = 5;

const nameOf = ({ start }: ScoredMonth) => `${timeOfMinute(start).month}月`;

/** 11月以后转顺 where that is good and no later month is hard or falls back, else the stretch that stands out most. */
export function titleOfMonths(months: readonly ScoredMonth[]): string {
  const level = meanOf(months);
  // Leaves at least two months on either side. Of twelve, the third to the eleventh can be a turn,
  // and `place + 2` is the month's own index, so it belongs to `after`.
  const turns = months.slice(2, -1).map((month, place) => {
    const [before, after] = [months.slice(0, place + 2), months.slice(place + 2)];
    const change = meanOf(after) - meanOf(before);
    // A rise must also end above zero and a fall below it: from -9 to -2 is better, but not yet
    // good.
    const isSo = meanOf(after) * change > 0;
    const isOther = change > 0 ? isHard : isGood;
    return {
      month,
      change,
      isLasting: isSo && !after.some(({ score }) => isOther(score) || (score - level) * change < 0),
    };
  });
  const lasting = turns.filter(({ change, isLasting }) => isLasting && Math.abs(change) >= TURN);
  // The sort is stable, so of equal changes the earliest month wins.
  const [turn] = lasting.toSorted((one, other) => Math.abs(other.change) - Math.abs(one.change));
  if (turn) return `${nameOf(turn.month)}以后${turn.change > 0 ? "转顺" : "放慢脚步"}`;

  const good = longestRun(months, ({ score }) => isGood(score) && score > level);
  const hard = longestRun(months, ({ score }) => isHard(score) && score < level);
  const rise = good.length > 0 ? meanOf(good) - level : 0;
  const fall = hard.length > 0 ? level - meanOf(hard) : 0;
  if (Math.max(rise, fall) < TURN) return "十二个月起伏不大";
  return rise >= fall ? `${spanOf(good)}走得顺` : `${spanOf(hard)}放慢脚步`;
}

/**
 * A run of one month has the same object at both ends, and the set keeps it from being named
 * twice.
 */
const spanOf = (run: readonly ScoredMonth[]) =>
  [...new Set([run[0], run.at(-1)])].map((month) => month && nameOf(month)).join("到");

function longestRun(months: readonly ScoredMonth[], isIn: (month: ScoredMonth) => boolean): readonly ScoredMonth[] {
  let longest: readonly ScoredMonth[] = [];
  let run: readonly ScoredMonth[] = [];
  for (const month of months) {
    run = isIn(month) ? [...run, month] : [];
    // Strictly longer, so the first of equal runs stays.
    if (run.length > longest.length) longest = run;
  }
  return longest;
}
