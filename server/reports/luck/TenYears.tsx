import { yearRelations } from "#engines/bazi/index.ts";
import { type Place, placeOf, type ScoredYear, type Subject, yearAt, yearsOf } from "../../readings/moments.ts";
import { listed } from "../../readings/Talk.ts";
import { CALLED } from "../../readings/times/wordings.ts";
import { subjectsFor } from "../audience.ts";
import type { Effects } from "../effects.ts";
import { PLACE_WORDS } from "../inWords.ts";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** The years that share the present luck: how good they are for what, and what each of them meets. */
export function TenYears({ person, now, effects }: Reader & { effects: Effects }) {
  const present = yearAt(now);
  const subjects: readonly Subject[] = ["运势", ...subjectsFor(person, present)];
  const columns = subjects.map((subject) => {
    const all = yearsOf(person, subject);
    const { period } = all.find(({ year }) => year === present) as ScoredYear;
    const years = all.filter((each) => each.period.startYear === period.startYear);
    const scores = years.map(({ score }) => score);
    return { subject, years, places: years.map(({ score }) => placeOf(score, scores)) };
  });
  const years = columns[0]?.years ?? [];
  const isGood = (place: Place | undefined) => place === "best" || place === "good";
  const allGood = years.filter(
    ({ year }, row) => year >= present && columns.every(({ places }) => isGood(places[row])),
  );

  const met = years.map((year) => {
    const { meetings } = yearRelations(person.known, year.pillar, undefined);
    return { ...year, clash: meetings.find(({ type }) => type === 1), union: meetings.find(({ type }) => type === 2) };
  });
  const clashes = met.filter(({ clash, year }) => clash && year >= present).map(({ year }) => year);
  return (
    <>
      <Section about="这十年" title={titleOf(allGood, years.at(-1)?.year === present)}>
        <table>
          <thead>
            <tr>
              <th>年份</th>
              {columns.map(({ subject }) => (
                <th key={subject}>{CALLED[subject]}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            {years.map(({ year, pillar }, row) => (
              <tr key={year} className={year === present ? "present" : undefined}>
                <th>
                  {year} <span className="small">{pillar.getName()}</span>
                </th>
                {columns.map(({ subject, places }) => {
                  const place = places[row] ?? "middle";
                  return (
                    <td key={subject} className={place}>
                      {PLACE_WORDS[place]}
                    </td>
                  );
                })}
              </tr>
            ))}
          </tbody>
        </table>
        <p>每一列只在这十年里互相比较。越红越顺，越褐越要省着力气用。</p>
      </Section>
      <Section
        about="每年遇到什么"
        title={clashes.length > 0 ? `${listed(clashes)}年变动多，提前留余地` : "眼下没有大的冲撞"}
      >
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
        <p className="small">冲：天干相克、地支相冲，旧说变动多。合：天干地支都相合，旧说容易谈得拢。</p>
      </Section>
    </>
  );
}

function titleOf(allGood: readonly ScoredYear[], isLast: boolean): string {
  if (allGood.length > 0) return `${listed(allGood.map(({ year }) => year))}年样样都顺`;
  return isLast ? "这十年走到了最后一年" : "这十年有快有慢，看着安排";
}
