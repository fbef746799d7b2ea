/*
 * Shows the ten-year period that runs now in one section and, where another follows, the change
 * into it in a second. Everything hangs on the index of the running period: the yearly bars and
 * the placed decade are matched to it by start year, the pillars are cut out around it, and the
 * next period is the one after it.
 */
import { runningYear } from "#engines/bazi/index.ts";
import { type Place, yearAt, yearsOf } from "../../readings/moments.ts";
import { placedDecades, tenYears } from "../../readings/times/decades.ts";
import { wholeFor } from "../audience.ts";
import type { Read } from "../findings.ts";
import { Bars } from "../parts/Bars.tsx";
import { Pillars } from "../parts/Pillars.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

const TITLES: Readonly<Record<Place, string>> = {
  best: "一生里最顺的十年",
  good: "一生里偏顺的十年",
  middle: "不高不低的十年",
  hard: "要多用些力的十年",
  worst: "最费力的十年，一步一步走",
};

/** The ten years that run, and those that come after them. */
export function Present({ person, now, read }: Reader & { read: Read }) {
  const { luck, chart } = person;
  const whole = wholeFor(person, yearAt(now));
  const running = luck.periods.findIndex(({ endYear }) => runningYear(now) <= endYear);
  // From one period before the running one to two after it: with `running` at 3, `slice(2, 6)`
  // takes 2, 3, 4 and 5. Without `Math.max` a running first period would give a start of -1, which
  // counts from the end. Small periods go after the cut, so fewer than four columns may be left.
  const around = luck.periods
    .slice(Math.max(0, running - 1), running + 3)
    .filter(({ isSmall }) => !isSmall)
    .map((period) => ({
      name: `${period.startYear}年起`,
      pillar: period.pillar,
      isMarked: period === luck.periods[running],
    }));
  const present = read(whole, (talk) => tenYears(talk, { steps: 0 }, whole));
  // Where no decade matches, `place` is undefined and `present.title` becomes the heading;
  // otherwise that title opens the paragraph instead.
  const place = placedDecades(person, whole).find(
    ({ startYear }) => startYear === luck.periods[running]?.startYear,
  )?.place;
  const bars = yearsOf(person, whole)
    .filter(({ period }) => period.startYear === luck.periods[running]?.startYear)
    .map(({ year, score }) => ({ name: String(year), score, isMarked: year === yearAt(now) }));
  const next = luck.periods[running + 1];
  // Read with `steps: 1`, where the present was read with 0. Without a next period nothing is read
  // and the second section falls away.
  const change = next && read(whole, (talk) => tenYears(talk, { steps: 1 }, whole));
  return (
    <>
      <Section about="现在" title={place ? TITLES[place] : present.title}>
        <Bars title="这十年的得分" bars={bars} most={Math.max(...bars.map(({ score }) => Math.abs(score)))} />
        <p>
          {place && `${present.title}。`}
          {present.text}
        </p>
      </Section>
      {next && change && (
        <Section about="下次换运" title={`${next.startYear}年，换成${next.pillar}大运`}>
          <Pillars columns={around} self={chart.pillars[2].getHeavenStem()} />
          <p>
            {change.title}。{change.text}
          </p>
        </Section>
      )}
    </>
  );
}
