import { yearRelations } from "#engines/bazi/index.ts";
import { yearAt, yearsAround } from "../../readings/moments.ts";
import { listed } from "../../readings/Talk.ts";
import type { Effects } from "../effects.ts";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** What each of the years that share the present luck meets in the birth. */
export function Encounters({ person, now, effects }: Reader & { effects: Effects }) {
  const present = yearAt(now);
  const met = yearsAround(person, present, "运势").map((year) => {
    const { meetings } = yearRelations(person.known, year.pillar, undefined);
    return { ...year, clash: meetings.find(({ type }) => type === 1), union: meetings.find(({ type }) => type === 2) };
  });
  const clashes = met.filter(({ clash, year }) => clash && year >= present).map(({ year }) => year);
  return (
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
      {met.some(({ clash, union }) => clash || union) && (
        <p className="small">冲：天干相克、地支相冲，旧说变动多。合：天干地支都相合，旧说容易谈得拢。</p>
      )}
    </Section>
  );
}
