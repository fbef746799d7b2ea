import { PILLAR_TITLES, yearRelations } from "#engines/bazi/index.ts";
import { godsOf, type Tone } from "../../explain/godsOf.ts";
import type { ScoredYear } from "../../readings/moments.ts";
import { reasonOf } from "../../readings/reasons.ts";
import { stageOf, wholeFor } from "../audience.ts";
import type { Effects } from "../effects.ts";
import { Pillars } from "../parts/Pillars.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** What the year's pillar is to those of the birth. */
export function AtBirth({ person, year, effects }: Reader & { year: ScoredYear; effects: Effects }) {
  const { chart, known, self, record } = person;
  const tones = godsOf(year.pillar, self).map(({ tone }) => tone);
  // Who has no hour has no small luck either.
  const luck = year.period.isSmall && record.hourUnknown ? undefined : year.luck;
  const { stems, branches } = yearRelations(known, year.pillar, luck).tags;
  // What is hidden or only half there belongs to the chart itself.
  const ofYear = [...stems, ...branches]
    .filter(({ indexList, name }) => indexList.includes(5) && !/暗|拱|半/.test(name))
    .map(({ name }) => name);
  const columns = PILLAR_TITLES.map((name, place) => ({ name, pillar: known[place] }));
  return (
    <Section about="年与命" title={titleOf(tones)}>
      <Pillars
        columns={[{ name: "流年", pillar: year.pillar, isMarked: true }, ...columns]}
        self={chart.pillars[2].getHeavenStem()}
      />
      <p>
        {stageOf(person, year.year) === "幼年"
          ? `${effects(year.pillar, year.year)}。`
          : reasonOf(
              { pillar: year.pillar, unit: "year", place: "middle" },
              wholeFor(person, year.year),
              person,
              year.year,
            )}
      </p>
      {ofYear.length > 0 && <p className="small">流年与四柱、大运：{ofYear.join("，")}</p>}
    </Section>
  );
}

function titleOf(tones: readonly Tone[]): string {
  const has = (tone: Tone) => tones.includes(tone);
  if (has("喜") && has("忌")) return "有助力，也有牵扯";
  if (has("喜")) return has("平") ? "这一年有人搭把手" : "这一年天时帮您";
  if (has("忌")) return has("平") ? "这一年留些余力" : "这一年事多，慢慢来";
  return "这一年风平浪静";
}
