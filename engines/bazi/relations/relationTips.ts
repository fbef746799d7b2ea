import { elementOf, restrains } from "../chart/elements.ts";
import { relationsOfBranches, relationsOfStems } from "./pairRelations.ts";
import { BRANCH_GROUPS } from "./relationTables.ts";

/** A relation that a pillar has with others. */
export interface XipanRelationTip {
  /** The stems, branches or pillar that it is about. */
  readonly key: string;
  readonly text: string;
  /** The places of the pillars, that of the pillar in question first. */
  readonly indices: readonly number[];
  /** 1 天克地冲, 2 天合地合, 0 any other. */
  readonly kind: 0 | 1 | 2;
}

type Pillars = ReadonlyMap<number, string>;

const groups = Object.values(BRANCH_GROUPS).flat();

/** What the pillar at a place has to do with the others. The pillars are pairs of stem and branch by their places. */
export function relationTips(pillars: Pillars, active: number): XipanRelationTip[] {
  const pillar = pillars.get(active);
  if (!pillar) return [];
  const tips = groupTips(pillars, active, pillar.charAt(1));
  const complete = tips.map(({ key }) => key);
  for (const place of pillars.keys()) if (place !== active) addPairTips(tips, pillars, active, place, complete);
  return [...tips, ...ownTips(pillar, active)];
}

/** Three branches that stand together, the pillar's own among them. */
function groupTips(pillars: Pillars, active: number, branch: string): XipanRelationTip[] {
  const branches = [...pillars.values()].map((pillar) => pillar.charAt(1));
  return groups
    .filter(([group]) => group.includes(branch) && [...group].every((member) => branches.includes(member)))
    .map(([key, text]) => {
      const members = [...pillars].filter(([place, pillar]) => place !== active && key.includes(pillar.charAt(1)));
      return { key, text, indices: [active, ...members.map(([place]) => place)], kind: 0 };
    });
}

/** What two pillars have to do with each other; a complete group takes the place of its pairs. */
function addPairTips(
  tips: XipanRelationTip[],
  pillars: Pillars,
  active: number,
  place: number,
  complete: readonly string[],
) {
  const [stem = "", branch = ""] = pillars.get(active) ?? "";
  const [otherStem = "", otherBranch = ""] = pillars.get(place) ?? "";
  const stems = relationsOfStems(stem + otherStem);
  const branches = relationsOfBranches(branch + otherBranch);
  const indices = [active, place];
  const whole = stem + otherStem + branch + otherBranch;

  if (branches.isClash && stems.isRestraint) tips.push({ key: whole, text: "天克地冲", indices, kind: 1 });
  if (branches.isCombination && stems.isCombination) tips.push({ key: whole, text: "天合地合", indices, kind: 2 });
  for (const { key, text } of stems.relations) tips.push({ key, text, indices, kind: 0 });
  for (const { key, text, group } of branches.relations)
    if (!group || !complete.includes(group)) tips.push({ key, text, indices, kind: 0 });

  for (const { stem: completing, key, text } of branches.withStem) {
    const holders = [...pillars].filter(([, pillar]) => pillar.startsWith(completing)).map(([at]) => at);
    if (holders.length > 0) addOnce(tips, { key, text, indices: [...new Set([...indices, ...holders])], kind: 0 });
  }
}

/** Two pillars that complete each other may both tell of it. The later tip then stands where the first one was. */
function addOnce(tips: XipanRelationTip[], tip: XipanRelationTip) {
  const { key, text, indices } = tip;
  const first = tips.findIndex(
    (each) =>
      each.key === key &&
      each.text === text &&
      each.indices.length === indices.length &&
      each.indices.every((place) => indices.includes(place)),
  );
  tips.splice(first < 0 ? tips.length : first, 1, tip);
}

/** How a pillar's own stem and branch stand to each other. */
function ownTips(pillar: string, active: number): XipanRelationTip[] {
  const [stem = "", branch = ""] = pillar;
  const tip = (text: string): XipanRelationTip => ({ key: pillar, text, indices: [active], kind: 0 });
  if (restrains(elementOf(stem), elementOf(branch))) return [tip("盖头")];
  return restrains(elementOf(branch), elementOf(stem)) ? [tip("截脚")] : [];
}
