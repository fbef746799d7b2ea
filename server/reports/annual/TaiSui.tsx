/*
 * Compares the earth branch of the year with that of the birth year and words the result. If any
 * relations are found, the title joins them all while the paragraph explains the first; with none,
 * both say that nothing clashes.
 */
import { pillarOfYear } from "#engines/bazi/index.ts";
import type { Person } from "../../readings/Person.ts";
import { encounters, MEANS } from "../../readings/topics/taiSui.ts";
import { Section } from "../parts/Section.tsx";
import { Zodiac } from "../parts/Zodiac.tsx";

/** Whether the animals of the year and of the birth get on. */
export function TaiSui({ person, year }: { person: Person; year: number }) {
  const own = person.chart.pillars[0].getEarthBranch();
  const branch = pillarOfYear(year).getEarthBranch();
  const found = encounters(branch.getName(), own.getName());
  // Undefined for an empty list, which is what the title, the animals and the paragraph go by.
  const [first] = found;
  const animals = `您属${own.getZodiac()}，${year}年属${branch.getZodiac()}`;
  return (
    <Section about="太岁" title={first ? `${found.join("、")}太岁，留点余地就好` : "不犯太岁"}>
      <Zodiac own={own} year={branch} isMet={first !== undefined} />
      {first ? (
        <p>
          {animals}，{MEANS[first]}
          。每十二个人里就有一个和您一样，日子照常过，不必花钱“化解”，大的决定多想一晚就好。
        </p>
      ) : (
        <p>
          {animals}，{branch.getName()}和{own.getName()}不冲、不刑、不害、不破，照常过就好。
        </p>
      )}
    </Section>
  );
}
