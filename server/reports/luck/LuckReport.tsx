/*
 * Draws the scores of all decades of luck as one curve and, if a luck period covers the present
 * year, goes on to the present decade and the years ahead. The helpers for reading and for wording
 * are made once here and shared by the sections, so that they can avoid repeating themselves.
 */
import { ageIn, runningYear } from "#engines/bazi/index.ts";
import { yearAt } from "../../readings/moments.ts";
import { agesIn, aheadIn, bestFirst, placedDecades } from "../../readings/times/decades.ts";
import { livesIn } from "../audience.ts";
import { effectsInTurn } from "../effects.ts";
import { findings } from "../findings.ts";
import { Curve } from "../parts/Curve.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";
import { AheadYears } from "./AheadYears.tsx";
import { Encounters } from "./Encounters.tsx";
import { Present } from "./Present.tsx";
import { TenYears } from "./TenYears.tsx";

/** The luck of a life, ten years at a time. Of a life that is over it tells the whole alone. */
export function LuckReport(reader: Reader) {
  const { person, now } = reader;
  const read = findings(reader);
  // `Encounters` and `AheadYears` take turns from the same counters, so the second goes on where
  // the first stopped instead of starting with the same words.
  const effects = effectsInTurn(person);
  const present = yearAt(now);
  const decades = placedDecades(person, "运势");
  // Rounded for the curve alone; the title is chosen from the decades as they are. Both end years
  // belong to a decade when the present one is marked.
  const points = decades.map(({ startYear, endYear, score }) => ({
    name: `${ageIn(startYear, person.chart)}岁`,
    score: Math.round(score),
    isMarked: startYear <= runningYear(now) && runningYear(now) <= endYear,
  }));
  return (
    <>
      <Section about="一生" title={titleOf(decades, reader)}>
        <Curve title="每步大运的得分" points={points} />
        <p>
          每步大运管十年，十年里顺的年份越多，线就越高。高处宜往前走，低处宜养精神，没有哪一段白过。
          {points.some(({ isMarked }) => isMarked) && "红点是现在。"}
        </p>
      </Section>
      {livesIn(person, present) && (
        <>
          <Present {...reader} read={read} />
          <TenYears {...reader} />
          <Encounters {...reader} effects={effects} />
          <AheadYears {...reader} effects={effects} />
        </>
      )}
    </>
  );
}

/** What lies ahead. Of a life that is over it is the best. */
function titleOf(decades: ReturnType<typeof placedDecades>, { person, now }: Reader): string {
  // Goes by whether a luck period covers the year, so a year before the first period is treated
  // like one after the last.
  if (livesIn(person, yearAt(now))) return aheadIn(decades, person, runningYear(now)) ?? "高处低处，各有用处";
  // Without any decades there is no best one, and the title stays empty.
  const [best] = bestFirst(decades);
  return best ? `${agesIn(best, person)}最顺` : "";
}
