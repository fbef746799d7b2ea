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

/** What the pillar at a place has to do with the others. The pillars are pairs of stem and branch by their places. */
export function relationTips(pillars: ReadonlyMap<number, string>, active: number): XipanRelationTip[] {
  const pillar = pillars.get(active);
  if (!pillar) return [];
  const [stem, branch] = pillar as unknown as [string, string];
  const others = [...pillars].filter(([place]) => place !== active);
  const tips: XipanRelationTip[] = [];

  const branches = new Set([...pillars.values()].map((each) => each.charAt(1)));
  const found = new Set<string>();
  for (const [group, text] of Object.values(tables.BRANCH_GROUPS).flat()) {
    if (!group.includes(branch) || ![...group].every((member) => branches.has(member))) continue;
    found.add(group);
    const members = others.filter(([, each]) => group.includes(each.charAt(1)));
    tips.push({ key: group, text, indices: [active, ...members.map(([place]) => place)], kind: 0 });
  }

  for (const [place, other] of others) {
    const indices = [active, place];
    const add = (key: string, text: string, kind: 0 | 1 | 2 = 0) => tips.push({ key, text, indices, kind });
    const [s, b] = other as unknown as [string, string];
    const pair = branch + b;
    const isCovered = (groups: readonly (readonly [string, string])[]) =>
      groups.some(([group]) => found.has(group) && group.includes(branch) && group.includes(b));
    const addRow = (row: readonly [string, string] | undefined) => row && add(...row);
    const rowOf = (one: string, two: string, rows: readonly (readonly [string, string])[]) =>
      rows.find(([members]) => tables.isPair(one, two, members));

    const isClash = tables.isIn(branch, b, tables.BRANCH_CLASHES);
    const stemRow = rowOf(stem, s, tables.STEM_COMBINATIONS);
    const branchRow = rowOf(branch, b, tables.BRANCH_COMBINATIONS);
    const isRestraint = restrains(elementOf(stem), elementOf(s)) || restrains(elementOf(s), elementOf(stem));
    if (isClash && isRestraint) add(stem + s + pair, "天克地冲", 1);
    if (stemRow && branchRow) add(stem + s + pair, "天合地合", 2);
    if (tables.isIn(stem, s, tables.STEM_CLASHES)) add(stem + s, "相冲");
    if (tables.STEM_RESTRAINTS.includes(stem + s)) add(stem + s, "相克");
    if (tables.STEM_RESTRAINTS.includes(s + stem)) add(s + stem, "相克");
    addRow(stemRow);

    const { 三刑, 三合, 三会 } = tables.BRANCH_GROUPS;
    if (branch === b && tables.SELF_PUNISHMENTS.includes(b)) add(pair, "自刑");
    if (tables.isIn(branch, b, tables.PUNISHMENTS) && !isCovered(三刑)) add(pair, "相刑");
    if (isClash) add(pair, "相冲");
    if (tables.isIn(branch, b, tables.HARMS)) add(pair, "相害");
    if (tables.isIn(branch, b, tables.BREAKS)) add(pair, "相破");
    addRow(branchRow);
    if (!isCovered(三合)) {
      addRow(rowOf(branch, b, tables.HALF_COMBINATIONS));
      addRow(rowOf(branch, b, tables.ARCHING_COMBINATIONS));
    }
    if (!isCovered(三会)) addRow(rowOf(branch, b, tables.ARCHING_MEETINGS));
    if (tables.isIn(branch, b, tables.HIDDEN_COMBINATIONS)) add(pair, "暗合");
    if (tables.isIn(branch, b, tables.HIDDEN_MEETINGS)) add(pair, "暗会");
    for (const [members, text] of tables.STEM_WITH_BRANCHES) {
      const completing = members.charAt(0);
      const holders = [...pillars].filter(([, each]) => each.startsWith(completing)).map(([at]) => at);
      if (!tables.isPair(branch, b, members.slice(1)) || holders.length === 0) continue;
      const key = `${members.slice(1)}见${completing}`;
      tips.push({ key, text, indices: [...new Set([...indices, ...holders])], kind: 0 });
    }
  }

  const addOwn = (text: string) => tips.push({ key: pillar, text, indices: [active], kind: 0 });
  if (restrains(elementOf(stem), elementOf(branch))) addOwn("盖头");
  if (restrains(elementOf(branch), elementOf(stem))) addOwn("截脚");
  return withoutRepeats(tips);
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
