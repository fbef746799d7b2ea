/*
 * Builds a table with a row for each year around the present and a column for each subject, where
 * a cell tells how the year stands among the scores of its own column. The years of the first
 * column serve as rows for the whole table, and the other columns are looked up by row index. So
 * `yearsAround` has to give the same years in the same order for each subject. The heading is
 * drawn from the same places as the cells.
 */
import { isUpper, placeOf, type ScoredYear, type Subject, yearAt, yearsAround } from "../../readings/moments.ts";
import { listed } from "../../readings/Talk.ts";
import { CALLED } from "../../readings/times/wordings.ts";
import { subjectsFor } from "../audience.ts";
import { Section } from "../parts/Section.tsx";
import { PLACE_WORDS } from "../placeWords.ts";
import type { Reader } from "../Reader.ts";

/** How good the years are that share the present luck, and for what. */
export function TenYears({ person, now }: Reader) {
  const present = yearAt(now);
  const subjects: readonly Subject[] = ["运势", ...subjectsFor(person, present)];
  const columns = subjects.map((subject) => {
    const years = yearsAround(person, present, subject);
    // A score is measured against its own subject only, so the same number may be good in one
    // column and middling in another.
    const scores = years.map(({ score }) => score);
    return { subject, years, places: years.map(({ score }) => placeOf(score, scores)) };
  });
  const years = columns[0]?.years ?? [];
  // Years already past stay in the table but not in the heading. A single subject outside the
  // upper places is enough to drop a year.
  const allGood = years.filter(
    ({ year }, row) => year >= present && columns.every(({ places }) => isUpper(places[row])),
  );
  // True when no cell of the table is in the upper places; this heading goes before those of
  // `titleOf`.
  const isSlow = !columns.some(({ places }) => places.some(isUpper));
  return (
    <Section
      // In January the luck that runs until 立春 may be another one.
      about={`${years[0]?.year}到${years.at(-1)?.year}年`}
      title={isSlow ? "这十年不赶时间，慢慢走" : titleOf(allGood, years.at(-1)?.year === present)}
    >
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
      <p>越红越顺，越褐越要省着力气用。</p>
    </Section>
  );
}

/**
 * Years good throughout come first: if the present year is the last row and good in every column,
 * the heading names it and not the end of the ten years.
 */
function titleOf(allGood: readonly ScoredYear[], isLast: boolean): string {
  if (allGood.length > 0) return `${listed(allGood.map(({ year }) => year))}年样样都顺`;
  return isLast ? "这十年走到了最后一年" : "这十年有快有慢，看着安排";
}
