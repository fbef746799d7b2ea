/*
 * Tells which palace the year falls on and what its changed stars do there. One call yields both
 * the seat and the mutagens; the seat gives the title and the marked palace, the mutagens give the
 * labels on the chart and one list entry for each palace they touch.
 */
import phrases from "../../readings/data/phrases.json" with { type: "json" };
import type { ScoredYear } from "../../readings/moments.ts";
import { titleOf, topicOf } from "../../readings/palaces.ts";
import { ziweiOf, ziweiYear } from "../../ziwei/ziweiOf.ts";
import { Palaces } from "../parts/Palaces.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** What stars say that meet in one palace: each for itself would contradict the other. */
const TOGETHER: typeof phrases.mutagens = {
  禄: "走得顺",
  权: "您更有主见",
  科: "有人照应",
  忌: "也有让人挂心的地方，多给一点耐心就好",
};

/** Where the year stands on the Ziwei chart, and which stars it changes. */
export function ZiweiYear({ person, year: { year, pillar } }: Reader & { year: ScoredYear }) {
  const chart = ziweiOf(person.record, person.config);
  const { seat, mutagens } = ziweiYear(chart, year, person.config);
  // Two stars may change in one palace; the set keeps it once, in the order of its first star, so
  // that it gets one sentence.
  const palaces = [...new Set(mutagens.map(({ palace }) => palace))];
  const topic = topicOf(seat.name, person, year);
  const sentenceOn = (palace: (typeof palaces)[number]) => {
    const changed = mutagens.filter((each) => each.palace === palace);
    const stars = changed.map(({ star, mutagen }) => `${star}化${mutagen}`).join("、");
    // The wording for 权 has a subject of its own, so the topic before it needs 上 and a comma. This
    // goes by the first star alone, as its words follow the topic directly.
    const joint = changed[0]?.mutagen === "权" ? "上，" : "";
    // With 禄 and 忌 in one palace the sentence ends 走得顺，也有让人挂心的地方, and so on; a star alone takes
    // the common phrase.
    const meanings = changed.length > 1 ? TOGETHER : phrases.mutagens;
    const told = changed.map(({ mutagen }) => meanings[mutagen]).join("，");
    return `${stars}在${titleOf(palace)}：${topicOf(palace, person, year)}${joint}${told}。`;
  };
  return (
    <Section about="紫微流年" title={`这一年，${topic}排在前头`}>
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
        流年命宫走到{titleOf(seat.name)}，心思多半放在{topic}上。
      </p>
      <ul>
        {palaces.map((palace) => (
          <li key={palace}>{sentenceOn(palace)}</li>
        ))}
      </ul>
      <p className="small">紫微和八字是两种看法。和前面说得不一样时，听谨慎的那一边。</p>
    </Section>
  );
}
