import { elementOf, restrains } from "./elements.ts";
import * as tables from "./relationTables.ts";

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
type Rows = readonly (readonly [members: string, text: string])[];

/** What the pillar at a place has to do with the others. The pillars are pairs of stem and branch by their places. */
export function relationTips(pillars: Pillars, active: number): XipanRelationTip[] {
  const pillar = pillars.get(active);
  if (!pillar) return [];
  const groups = groupTips(pillars, active, pillar.charAt(1));
  const complete = new Set(groups.map(({ key }) => key));
  const others = [...pillars.keys()].filter((place) => place !== active);
  return withoutRepeats([
    ...groups,
    ...others.flatMap((place) => pairTips(pillars, active, place, complete)),
    ...ownTips(pillar, active),
  ]);
}

/** Three branches that stand together, the pillar's own among them. */
function groupTips(pillars: Pillars, active: number, branch: string): XipanRelationTip[] {
  const branches = [...pillars.values()].map((pillar) => pillar.charAt(1));
  return Object.values(tables.BRANCH_GROUPS)
    .flat()
    .filter(([group]) => group.includes(branch) && [...group].every((member) => branches.includes(member)))
    .map(([key, text]) => {
      const members = [...pillars].filter(([place, pillar]) => place !== active && key.includes(pillar.charAt(1)));
      return { key, text, indices: [active, ...members.map(([place]) => place)], kind: 0 };
    });
}

/** What two pillars have to do with each other; a complete group takes the place of its pairs. */
function pairTips(pillars: Pillars, active: number, place: number, complete: ReadonlySet<string>): XipanRelationTip[] {
  const tips: XipanRelationTip[] = [];
  const add = (key: string, text: string, kind: 0 | 1 | 2 = 0) =>
    tips.push({ key, text, indices: [active, place], kind });
  const addRow = (row: readonly [string, string] | undefined) => row && add(...row);
  const rowOf = (a: string, b: string, rows: Rows) => rows.find(([members]) => tables.isPair(a, b, members));

  const [stem = "", branch = ""] = pillars.get(active) ?? "";
  const [otherStem = "", otherBranch = ""] = pillars.get(place) ?? "";
  const branches = branch + otherBranch;
  const isCovered = (groups: Rows) =>
    groups.some(([group]) => complete.has(group) && [...branches].every((member) => group.includes(member)));

  const elements = [elementOf(stem), elementOf(otherStem)] as const;
  const isRestraint = restrains(elements[0], elements[1]) || restrains(elements[1], elements[0]);
  const isClash = tables.isIn(branch, otherBranch, tables.BRANCH_CLASHES);
  const stemRow = rowOf(stem, otherStem, tables.STEM_COMBINATIONS);
  const branchRow = rowOf(branch, otherBranch, tables.BRANCH_COMBINATIONS);
  if (isClash && isRestraint) add(stem + otherStem + branches, "天克地冲", 1);
  if (stemRow && branchRow) add(stem + otherStem + branches, "天合地合", 2);

  if (tables.isIn(stem, otherStem, tables.STEM_CLASHES)) add(stem + otherStem, "相冲");
  if (tables.STEM_RESTRAINTS.includes(stem + otherStem)) add(stem + otherStem, "相克");
  if (tables.STEM_RESTRAINTS.includes(otherStem + stem)) add(otherStem + stem, "相克");
  addRow(stemRow);

  const { 三刑, 三合, 三会 } = tables.BRANCH_GROUPS;
  if (branch === otherBranch && tables.SELF_PUNISHMENTS.includes(branch)) add(branches, "自刑");
  if (tables.isIn(branch, otherBranch, tables.PUNISHMENTS) && !isCovered(三刑)) add(branches, "相刑");
  if (isClash) add(branches, "相冲");
  if (tables.isIn(branch, otherBranch, tables.HARMS)) add(branches, "相害");
  if (tables.isIn(branch, otherBranch, tables.BREAKS)) add(branches, "相破");
  addRow(branchRow);
  if (!isCovered(三合)) {
    addRow(rowOf(branch, otherBranch, tables.HALF_COMBINATIONS));
    addRow(rowOf(branch, otherBranch, tables.ARCHING_COMBINATIONS));
  }
  if (!isCovered(三会)) addRow(rowOf(branch, otherBranch, tables.ARCHING_MEETINGS));
  if (tables.isIn(branch, otherBranch, tables.HIDDEN_COMBINATIONS)) add(branches, "暗合");
  if (tables.isIn(branch, otherBranch, tables.HIDDEN_MEETINGS)) add(branches, "暗会");

  for (const [members, text] of tables.STEM_WITH_BRANCHES) {
    const [completing = "", ...pair] = members;
    const holders = [...pillars].filter(([, pillar]) => pillar.startsWith(completing)).map(([at]) => at);
    if (!tables.isPair(branch, otherBranch, pair.join("")) || holders.length === 0) continue;
    const indices = [...new Set([active, place, ...holders])];
    tips.push({ key: `${pair.join("")}见${completing}`, text, indices, kind: 0 });
  }
  return tips;
}

/** How a pillar's own stem and branch stand to each other. */
function ownTips(pillar: string, active: number): XipanRelationTip[] {
  const [stem = "", branch = ""] = pillar;
  const tip = (text: string): XipanRelationTip => ({ key: pillar, text, indices: [active], kind: 0 });
  if (restrains(elementOf(stem), elementOf(branch))) return [tip("盖头")];
  return restrains(elementOf(branch), elementOf(stem)) ? [tip("截脚")] : [];
}

/** A tip that repeats stands where its first was. */
function withoutRepeats(tips: readonly XipanRelationTip[]): XipanRelationTip[] {
  const byIdentity = new Map<string, XipanRelationTip>();
  for (const tip of tips) {
    const others = tip.indices.slice(1).sort((a, b) => a - b);
    byIdentity.set(`${tip.key}:${tip.text}:${others}`, tip);
  }
  return [...byIdentity.values()];
}
