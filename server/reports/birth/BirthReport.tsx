/*
 * Puts together the report on a birth, from the four pillars to the old books. One `read` is made
 * here and handed on to the sections that need it, because it remembers what has been told and
 * leaves out repetitions. The texts therefore depend on the order in which topics are read.
 * Sections that do not suit the person are left out.
 */
import { PILLAR_TITLES } from "#engines/bazi/index.ts";
import { paragraphsOf } from "../../explain/paragraphsOf.ts";
import { sentencesOf } from "../../explain/sentencesOf.ts";
import { yearAt } from "../../readings/moments.ts";
import { elementAs, roleOf, sharesOf } from "../../readings/Person.ts";
import { isAlive } from "../audience.ts";
import { findings } from "../findings.ts";
import { Pillars } from "../parts/Pillars.tsx";
import { Ring } from "../parts/Ring.tsx";
import { Scale } from "../parts/Scale.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";
import { Cards } from "./Cards.tsx";
import { Classics } from "./Classics.tsx";
import { Directions } from "./Directions.tsx";
import { Roles } from "./Roles.tsx";
import { Soul } from "./Soul.tsx";
import { Spirits } from "./Spirits.tsx";

/** What a birth says of a whole life. */
export function BirthReport(reader: Reader) {
  const { person, now } = reader;
  const { chart, known, judgements } = person;
  // The stem of the day pillar, third in the list, stands for the person; the same place is marked
  // in the table below.
  const [year, month, day] = chart.pillars;
  const self = day.getHeavenStem();
  // Takes the first sentence alone, or nothing where there is no text for this stem.
  const [image = ""] = sentencesOf(paragraphsOf("hans", "mingZhuWuXing", self.getName())?.[0] ?? "");
  const read = findings(reader);
  // Read before `Cards` and `Soul` render, so what is told here is no longer repeated there.
  // Another order would move sentences from one section to another.
  const [ofElements, ofStrength, ofPattern, ofCharacter] = [read("五行"), read("强弱"), read("格局"), read("性格")];
  const shares = sharesOf(person).map(({ name, ratio }) => ({
    name,
    ratio,
    isMarked: roleOf(person, name) === "用神",
  }));
  // Three conditions apart from each other: `Cards` needs a life that is not over, `Directions` a
  // person alive in the present year, `Soul` a known hour of birth.
  return (
    <>
      <Section about="四柱" title={`${self}${self.getElement()}日主，生在${month.getEarthBranch()}月`}>
        <Pillars
          columns={PILLAR_TITLES.map((name, place) => ({ name, pillar: known[place], isMarked: place === 2 }))}
          self={self}
          hasHiddenStems
        />
        <p>
          {image}日柱的天干代表您自己，其余的字都看它们和这个字的关系。生年{year.getName()}，纳音
          {year.getSound().getName()}。
        </p>
      </Section>
      <Section about="五行" title={ofElements.title}>
        <Ring title="五行的比重" shares={shares}>
          {elementAs(person, "用神")}
        </Ring>
        <p>{ofElements.text}</p>
      </Section>
      <Section about="强弱" title={ofStrength.title}>
        <Scale value={judgements.score} name={judgements.qiangRuo} />
        <p>{ofStrength.text}</p>
        <p className="small">依据：{judgements.reasons.xiJi}</p>
      </Section>
      <Roles {...reader} />
      <Section about="格局" title={ofPattern.title}>
        <p>{ofPattern.text}</p>
        <p className="small">依据：{judgements.reasons.geJu}</p>
      </Section>
      <Section about="性格" title={ofCharacter.title}>
        <p>{ofCharacter.text}</p>
      </Section>
      <Spirits {...reader} />
      {!person.isOver && <Cards {...reader} read={read} />}
      {isAlive(person, yearAt(now)) && <Directions {...reader} />}
      {!person.record.hourUnknown && <Soul {...reader} read={read} />}
      <Classics {...reader} />
    </>
  );
}
