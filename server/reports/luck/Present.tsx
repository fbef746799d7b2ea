import { runningYear } from "#engines/bazi/index.ts";
import { yearAt } from "../../chat/moments.ts";
import { inDecade } from "../../chat/topics/decades.ts";
import { wholeFor } from "../audience.ts";
import { Pillars } from "../parts/Pillars.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";
import type { readings } from "../readings.ts";

/** The ten years that run, and those that come after them. */
export function Present({ person, now, read }: Reader & { read: ReturnType<typeof readings> }) {
  const { luck, chart, record } = person;
  const whole = wholeFor(person, yearAt(now));
  const running = luck.periods.findIndex(({ endYear }) => runningYear(now) <= endYear);
  const around = luck.periods
    .slice(Math.max(0, running - 1), running + 3)
    .filter(({ isSmall }) => !isSmall)
    .map((period) => ({
      name: `${period.startYear}年起`,
      pillar: period.pillar,
      isMarked: period === luck.periods[running],
    }));
  const present = read((talk) => inDecade(talk, 0, whole));
  const next = luck.periods[running + 1];
  const change = next && read((talk) => inDecade(talk, 1, whole));
  return (
    <>
      <Section about="现在" title={present.title}>
        <Pillars columns={around} self={chart.pillars[2].getHeavenStem()} />
        <p>{present.text}</p>
      </Section>
      {next && change && (
        <Section about="下次换运" title={`${next.startYear}年，换成${next.pillar}大运`}>
          <p>
            {change.title}。{change.text}
          </p>
          {!record.hourUnknown && (
            <p className="small">
              出生后{luck.qiYun}起运，{luck.jiaoYun}交接。
            </p>
          )}
        </Section>
      )}
    </>
  );
}
