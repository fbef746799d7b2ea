import { timeOfMinute } from "#engines/bazi/index.ts";
import { isUpper, monthsOf, placeOf, type ScoredYear } from "../../readings/moments.ts";
import { inShort } from "../../readings/times/wordings.ts";
import type { Effects } from "../effects.ts";
import { Curve } from "../parts/Curve.tsx";
import { Section } from "../parts/Section.tsx";
import { PLACE_WORDS } from "../placeWords.ts";
import type { Reader } from "../Reader.ts";
import { titleOfMonths } from "./titleOfMonths.ts";

/** The twelve months of the year, as a line and one by one. */
export function Months({ person, year: { year }, effects }: Reader & { year: ScoredYear; effects: Effects }) {
  const months = monthsOf(person, year, "运势").map((month) => ({ ...month, begins: timeOfMinute(month.start) }));
  const scores = months.map(({ score }) => score);
  const [highest, lowest] = [Math.max(...scores), Math.min(...scores)];
  const points = months.map(({ begins, score }) => ({
    name: `${begins.month}月`,
    score,
    isMarked: score === highest && highest > lowest,
  }));
  return (
    <Section about="十二个月" title={titleOfMonths(months)}>
      <Curve title="各月的得分" points={points} />
      <p>{inShort(months)}。</p>
      <ol className="months">
        {months.map(({ begins, pillar, score, name }) => {
          const place = placeOf(score, scores);
          return (
            <li key={name}>
              <b>
                {begins.year > year && "次年"}
                {begins.month}月{begins.day}日起
              </b>
              <span className="small">{pillar.getName()}</span>
              <span className={isUpper(place) ? "accent" : undefined}>{PLACE_WORDS[place]}</span>
              <p>{effects(pillar, year)}</p>
            </li>
          );
        })}
      </ol>
    </Section>
  );
}
