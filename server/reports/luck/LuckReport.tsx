import { ageIn } from "#engines/bazi/index.ts";
import { yearAt } from "../../chat/moments.ts";
import { placedDecades } from "../../chat/topics/decades.ts";
import { livesIn } from "../audience.ts";
import { effectsInTurn } from "../effects.ts";
import { Curve } from "../parts/Curve.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";
import { readings } from "../readings.ts";
import { AheadYears } from "./AheadYears.tsx";
import { Present } from "./Present.tsx";
import { TenYears } from "./TenYears.tsx";

/** The luck of a life, ten years at a time. Of a life that is over it tells the whole alone. */
export function LuckReport(reader: Reader) {
  const { person, now } = reader;
  const read = readings(reader);
  const effects = effectsInTurn(person);
  const present = yearAt(now);
  const decades = placedDecades(person, "运势");
  const points = decades.map(({ startYear, endYear, score }) => ({
    name: `${ageIn(startYear, person.chart)}岁`,
    score,
    isMarked: startYear <= present && present <= endYear,
  }));
  return (
    <>
      <Section about="一生" title={titleOf(decades, reader)}>
        <Curve title="每步大运的得分" points={points} />
        <p>
          每步大运管十年，它的天干地支越帮得上您，线就越高。高处宜往前走，低处宜养精神，没有哪一段白过。
          {points.some(({ isMarked }) => isMarked) && "红点是现在。"}
        </p>
      </Section>
      {livesIn(person, present) && (
        <>
          <Present {...reader} read={read} />
          <TenYears {...reader} effects={effects} />
          <AheadYears {...reader} effects={effects} />
        </>
      )}
    </>
  );
}

/** Where luck is best. Of equals the present counts first, then what is still to come. */
function titleOf(decades: ReturnType<typeof placedDecades>, { person, now }: Reader): string {
  const present = yearAt(now);
  const highest = Math.max(...decades.map(({ score }) => score));
  const best = decades.filter(({ score }) => score === highest);
  if (best.some(({ startYear, endYear }) => startYear <= present && present <= endYear)) return "现在正走在高处";
  const { startYear, endYear } = best.find((decade) => decade.startYear > present) ?? (best[0] as (typeof best)[0]);
  return `${ageIn(startYear, person.chart)}到${ageIn(endYear, person.chart)}岁最顺`;
}
