import phrases from "../../readings/data/phrases.json" with { type: "json" };
import type { ScoredYear } from "../../readings/moments.ts";
import { TOPIC_OF, titleOf } from "../../readings/palaces.ts";
import { ziweiOf, ziweiYear } from "../../ziwei/ziweiOf.ts";
import { Palaces } from "../parts/Palaces.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** Where the year stands on the Ziwei chart, and which stars it changes. */
export function ZiweiYear({ person, year: { year, pillar } }: Reader & { year: ScoredYear }) {
  const chart = ziweiOf(person.record, person.config);
  const { seat, mutagens } = ziweiYear(chart, year, person.config);
  const sentenceOn = ({ star, mutagen, palace }: (typeof mutagens)[number]) =>
    `${star}化${mutagen}在${titleOf(palace)}：${TOPIC_OF[palace]}${mutagen === "权" ? "上，" : ""}${phrases.mutagens[mutagen]}。`;
  return (
    <Section about="紫微流年" title={`这一年，${TOPIC_OF[seat.name]}排在前头`}>
      <Palaces
        palaces={chart.palaces}
        marked={seat}
        mutagenOf={(star) => mutagens.find((each) => each.star === star)?.mutagen}
      >
        <text x="160" y="152" textAnchor="middle" fontSize="26">
          {pillar.getName()}
        </text>
        <text className="faint" x="160" y="176" textAnchor="middle" fontSize="12">
          流年命宫在{seat.earthlyBranch}，{titleOf(seat.name)}
        </text>
      </Palaces>
      <p>
        流年命宫走到{titleOf(seat.name)}，心思多半放在{TOPIC_OF[seat.name]}上。
      </p>
      <ul>
        {mutagens.map((each) => (
          <li key={each.star}>{sentenceOn(each)}</li>
        ))}
      </ul>
    </Section>
  );
}
