/*
 * Goes through the years around the present one and notes where each clashes or unites with a
 * pillar of the birth. The list shows them all with their effects, while the title speaks of
 * clashes still to come and weighs them by how well those years score.
 */
import { yearRelations } from "#engines/bazi/index.ts";
import { isUpper, placeOf, type ScoredYear, yearAt, yearsAround } from "../../readings/moments.ts";
import { listed } from "../../readings/Talk.ts";
import type { Effects } from "../effects.ts";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** What each of the years that share the present luck meets in the birth. */
export function Encounters({ person, now, effects }: Reader & { effects: Effects }) {
  const present = yearAt(now);
  const years = yearsAround(person, present, "运势");
  // A year counts as good by its place among these same years, not by a fixed bound.
  const scores = years.map(({ score }) => score);
  const met = years.map((year) => {
    const { meetings } = yearRelations(person.known, year.pillar, undefined);
    // Type 1 is shown as 冲 and type 2 as 合. Just the first meeting of each type is kept, so a year
    // names at most one pillar for each.
    return { ...year, clash: meetings.find(({ type }) => type === 1), union: meetings.find(({ type }) => type === 2) };
  });
  // Past years stay in the list below, but a warning in the title would come too late for them.
  const clashes = met.filter(({ clash, year }) => clash && year >= present);
  return (
    <Section about="每年遇到什么" title={titleOf(clashes, ({ score }) => isUpper(placeOf(score, scores)))}>
      <ol className="months">
        {met.map(({ year, pillar, clash, union }) => (
          <li key={year}>
            <b>{year}年</b>
            <span className="small">{pillar.getName()}</span>
            <span className="accent">
              {clash ? `冲${clash.name}柱` : ""}
              {union ? `合${union.name}柱` : ""}
            </span>
            <p>{effects(pillar, year)}</p>
          </li>
        ))}
      </ol>
      {met.some(({ clash, union }) => clash || union) && (
        <p className="small">冲：天干相克、地支相冲，旧说变动多。合：天干地支都相合，旧说容易谈得拢。</p>
      )}
    </Section>
  );
}

/** Years that go well need no warning of their changes. */
function titleOf(clashes: readonly ScoredYear[], isGood: (year: ScoredYear) => boolean): string {
  const named = (years: readonly ScoredYear[]) => `${listed(years.map(({ year }) => year))}年变动多`;
  // With clashes in 2025, a good year, and in 2027, a poor one, the title names 2027 alone. Good
  // years are named if no other clash is left.
  const others = clashes.filter((year) => !isGood(year));
  if (others.length > 0) return `${named(others)}，提前留余地`;
  return clashes.length > 0 ? `${named(clashes)}，也走得顺` : "眼下没有大的冲撞";
}
