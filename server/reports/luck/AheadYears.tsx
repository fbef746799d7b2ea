import { type ScoredYear, yearAt, yearsOf } from "../../readings/moments.ts";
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
  const years = yearsOf(person, "运势").filter(({ year }) => year >= from && year < from + AHEAD);
  if (years.length < 2 * NAMED) return null;
  const ranked = years.toSorted((one, other) => other.score - one.score || one.year - other.year);
  const inOrder = (some: readonly ScoredYear[]) => some.toSorted((one, other) => one.year - other.year);
  const [best, worst] = [inOrder(ranked.slice(0, NAMED)), inOrder(ranked.slice(-2))];
  const bars = years.map((year) => ({
    name: String(year.year).slice(-2),
    score: year.score,
    isMarked: best.includes(year),
  }));
  const most = Math.max(...years.map(({ score }) => Math.abs(score)));
  return (
    <Section about="往后" title={`${listed(best.map(({ year }) => year))}年最顺`}>
      <Bars title="往后各年的得分" bars={bars} most={most} />
      {best.map(({ year, pillar }) => (
        <p key={year}>
          <b>{year}年</b>　{pillar.getName()}，{effects(pillar, year)}。
        </p>
      ))}
      <p>{listed(worst.map(({ year }) => `${year}年`))}要多留余地：大的决定多问一个人，步子放慢一点。</p>
    </Section>
  );
}
