/*
 * Looks at the scores of the coming years, draws them all as bars and names the best and the
 * hardest. The best are also described through `effects`, the hardest share one sentence of
 * caution.
 */
import { standOut } from "#engines/bazi/index.ts";
import { yearAt, yearsOf } from "../../readings/moments.ts";
import { listed } from "../../readings/Talk.ts";
import type { Effects } from "../effects.ts";
import { Bars } from "../parts/Bars.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

const AHEAD = 20;
const NAMED = 3;

/** The best and the hardest of the years to come, where there are enough to choose from. */
export function AheadYears({ person, now, effects }: Reader & { effects: Effects }) {
  const from = yearAt(now);
  // Counts the present year and leaves out the last bound: from 2024 it runs to 2043. Fewer remain
  // if the person's years end sooner.
  const years = yearsOf(person, "运势").filter(({ year }) => year >= from && year < from + AHEAD);
  // Six years at least, or the three best would be more than half of them.
  if (years.length < 2 * NAMED) return null;
  const { good } = standOut(years, NAMED);
  const { hard } = standOut(years, 2);
  // Marking compares objects, so `good` must hold the very entries of `years`.
  const bars = years.map((year) => ({
    name: String(year.year).slice(-2),
    score: year.score,
    isMarked: good.includes(year),
  }));
  // Taken without sign, so that a deep low fits the scale as well as a high.
  const most = Math.max(...years.map(({ score }) => Math.abs(score)));
  return (
    <Section
      about="往后"
      title={good.length > 0 ? `${listed(good.map(({ year }) => year))}年最顺` : "没有特别顺的年份，不必等哪一年"}
    >
      <Bars title="往后各年的得分" bars={bars} most={most} />
      {good.map(({ year, pillar }) => (
        <p key={year}>
          <b>{year}年</b>　{pillar.getName()}，{effects(pillar, year)}。
        </p>
      ))}
      {hard.length > 0 && (
        <p>{listed(hard.map(({ year }) => `${year}年`))}要多留余地：大的决定多问一个人，步子放慢一点。</p>
      )}
    </Section>
  );
}
