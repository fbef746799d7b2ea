import type { SimilarBaziItem } from "#contract/baseChart.ts";
import { type KnownPillars, PILLAR_TITLES, type PillarRules } from "#engines/bazi/index.ts";
import { remembered } from "#engines/remembered.ts";
import { famousPeople } from "../records/famousPeople.ts";
import { chartOf, knownPillars } from "../records/StoredRecord.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";

const MOST = 12;
const DAY = 2;

/** The pillars of famous people by their ids, for one way to count days and years, which comes as JSON. */
const famousPillars = remembered((rules: string) => {
  const counting: PillarRules = JSON.parse(rules);
  return Array.from(
    famousPeople(),
    ([id, record]) => [id, namesOf(knownPillars(record, chartOf(record, counting)))] as const,
  );
});

const namesOf = (pillars: KnownPillars) => pillars.map((pillar) => pillar.getName());

/** Famous people who share at least two pillars: most first, and among equals those with the same day. */
export function similarPeople(
  pillars: KnownPillars,
  { ziShiWeiMing, xinNianQiShi }: PillarRules,
  script: Script,
): SimilarBaziItem[] {
  const own = namesOf(pillars);
  return famousPillars(JSON.stringify({ ziShiWeiMing, xinNianQiShi }))
    .map(([id, others]) => ({
      id,
      shared: PILLAR_TITLES.filter((_, place) => own[place] !== undefined && own[place] === others[place]),
    }))
    .filter(({ shared }) => shared.length >= 2)
    .sort((one, other) => rank(other.shared) - rank(one.shared))
    .slice(0, MOST)
    .map(({ id, shared }) => {
      const { name = "", identity = "" } = famousPeople().get(id) ?? {};
      const desc = shared.length === PILLAR_TITLES.length ? "四柱完全相同" : `${shared.join("、")}相同`;
      const [nameText = "", descText = "", identityText = ""] = [name, desc, identity].map((each) =>
        inScript(script, each),
      );
      return { archiveId: id, name: nameText, desc: descText, identity: identityText };
    });
}

const rank = (shared: readonly string[]) => 2 * shared.length + Number(shared.includes(PILLAR_TITLES[DAY] as string));
