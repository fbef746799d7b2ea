/*
 * Draws the birth's Ziwei chart with its 命宫 marked and adds the reading of the topic 紫微. The
 * reading comes from the shared `read`, so it skips what earlier sections have told.
 */
import { getPalace } from "#engines/zuvra/index.ts";
import { ziweiOf } from "../../ziwei/ziweiOf.ts";
import type { Read } from "../findings.ts";
import { Palaces } from "../parts/Palaces.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** The twelve palaces of Ziwei, and what the first one says. */
export function Soul({ person, read }: Reader & { read: Read }) {
  const chart = ziweiOf(person.record, person.config);
  const soul = getPalace(chart, "命宫");
  const { title, text } = read("紫微");
  // Gathered from all palaces so that a mutagen can be found by the star's name alone. Stars
  // outside `majorStars` get none.
  const stars = chart.palaces.flatMap(({ majorStars }) => majorStars);
  return (
    <Section about="紫微十二宫" title={title}>
      <Palaces
        palaces={chart.palaces}
        marked={soul}
        mutagenOf={(star) => stars.find(({ name }) => name === star)?.mutagen}
      >
        <text x="160" y="158" textAnchor="middle" fontSize="24">
          {chart.fiveElementClass}
        </text>
        <text className="faint" x="160" y="182" textAnchor="middle" fontSize="12">
          命主{chart.soulMaster}　身主{chart.bodyMaster}
        </text>
      </Palaces>
      <p>{text}</p>
    </Section>
  );
}
