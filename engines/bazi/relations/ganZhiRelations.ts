import { Element } from "#engines/kairal/index.ts";
import { elementOf, produces } from "../chart/elements.ts";
import {
  BRANCH_CLASHES,
  BRANCH_COMBINATIONS,
  BRANCH_GROUPS,
  isIn,
  isPair,
  PUNISHMENTS,
  SELF_PUNISHMENTS,
  STEM_CLASHES,
  STEM_COMBINATIONS,
  STEM_RESTRAINTS,
} from "./relationTables.ts";

/** A line between columns of a chart. */
export interface GanZhiRelation {
  /** The element that a pair combines to (土), 三合木, 三会木, 冲, 克 or 刑. */
  readonly relation: string;
  /** The columns; whoever restrains stands before the restrained. */
  readonly indexList: readonly number[];
  /** 1 for a combination that does not transform. */
  readonly heErBuHua: 0 | 1;
}

/** Which cases keep a combination from transforming, 1 each, as the settings of a person have it. */
export interface CombinationRules {
  /** The month neither has nor produces the element of two stems. */
  readonly heWuxingBuDeLing: number;
  /** No stem shows the element of the branches. */
  readonly heWuxingBuTouChu: number;
  /** The two are no neighbours. */
  readonly yaoheGehe: number;
  /** Several want the same partner. */
  readonly zhenghe: number;
}

type Pair = readonly [number, number];

const lineOf = (relation: string, indexList: readonly number[], isHeld = false): GanZhiRelation => ({
  relation,
  indexList,
  heErBuHua: isHeld ? 1 : 0,
});

const pairsOf = (names: readonly string[]): Pair[] =>
  names.flatMap((_, j) => names.slice(0, j).map((_, i): Pair => [i, j]));

/** Of the same two characters in several places, those that stand closest. */
function closest(names: readonly string[], pairs: readonly Pair[]): Pair[] {
  const distance = ([i, j]: Pair) => Math.abs(i - j);
  const keyOf = (pair: Pair) =>
    pair
      .map((place) => names[place])
      .sort()
      .join("");
  return pairs.filter((pair) =>
    pairs.every((other) => keyOf(other) !== keyOf(pair) || distance(other) >= distance(pair)),
  );
}

/** Combinations of two, each with whether distance or rivals keep it from transforming. */
function combinations(names: readonly string[], table: typeof STEM_COMBINATIONS, rules: CombinationRules) {
  const count = (name: string | undefined) => names.filter((each) => each === name).length;
  return pairsOf(names).flatMap(([i, j]) => {
    const row = table.find(([members]) => isPair(names[i] as string, names[j] as string, members));
    if (!row) return [];
    const isFar = rules.yaoheGehe === 1 && j - i > 1;
    const hasRivals = rules.zhenghe === 1 && count(names[i]) + count(names[j]) > 2;
    return [{ element: row[1].slice(-1), indexList: [i, j], isHeld: isFar || hasRivals }];
  });
}

/** The lines between the stems of some columns; one that nobody knows is "". The month's branch decides what can transform. */
export function stemRelations(stems: readonly string[], month: string, rules: CombinationRules): GanZhiRelation[] {
  const season = elementOf(month);
  const isOutOfSeason = (name: string) => {
    const element = Element.fromName(name);
    return rules.heWuxingBuDeLing === 1 && !season.equals(element) && !produces(season, element);
  };
  const restraints = pairsOf(stems).flatMap(([i, j]): Pair[] =>
    STEM_RESTRAINTS.includes(`${stems[i]}${stems[j]}`)
      ? [[i, j]]
      : STEM_RESTRAINTS.includes(`${stems[j]}${stems[i]}`)
        ? [[j, i]]
        : [],
  );
  return [
    ...combinations(stems, STEM_COMBINATIONS, rules).map(({ element, indexList, isHeld }) =>
      lineOf(element, indexList, isHeld || isOutOfSeason(element)),
    ),
    ...closest(stems, restraints).map(([i, j]) =>
      lineOf(isIn(stems[i] as string, stems[j] as string, STEM_CLASHES) ? "冲" : "克", [i, j]),
    ),
  ];
}

/** The lines between the branches of some columns. The stems decide what can transform. */
export function branchRelations(
  branches: readonly string[],
  stems: readonly string[],
  rules: CombinationRules,
): GanZhiRelation[] {
  const isHidden = (element: string) =>
    rules.heWuxingBuTouChu === 1 && !stems.some((stem) => stem && elementOf(stem).getName() === element);
  const groupsIn = (groups: readonly (readonly [members: string, text: string])[]) =>
    groups
      .filter(([members]) => [...members].every((member) => branches.includes(member)))
      .map(([members]) => ({
        members,
        // The middle one of the three has the element of the whole.
        element: elementOf(members.charAt(1)).getName(),
        indexList: branches.flatMap((branch, i) => (branch && members.includes(branch) ? [i] : [])),
      }));
  const punishments = groupsIn(BRANCH_GROUPS.三刑);
  const linked = (isLinked: (a: string, b: string) => boolean) =>
    closest(
      branches,
      pairsOf(branches).filter(([i, j]) => branches[i] && branches[j] && isLinked(branches[i], branches[j])),
    );
  return [
    ...groupsIn(BRANCH_GROUPS.三会).map((each) =>
      lineOf(`三会${each.element}`, each.indexList, isHidden(each.element)),
    ),
    ...groupsIn(BRANCH_GROUPS.三合).map((each) =>
      lineOf(`三合${each.element}`, each.indexList, isHidden(each.element)),
    ),
    ...combinations(branches, BRANCH_COMBINATIONS, rules).map(({ element, indexList, isHeld }) =>
      lineOf(element, indexList, isHeld || isHidden(element)),
    ),
    ...linked((a, b) => isIn(a, b, BRANCH_CLASHES)).map((pair) => lineOf("冲", pair)),
    ...punishments.map(({ indexList }) => lineOf("刑", indexList)),
    ...linked(
      (a, b) =>
        (a === b && SELF_PUNISHMENTS.includes(a)) ||
        (isIn(a, b, PUNISHMENTS) && !punishments.some(({ members }) => members.includes(a) && members.includes(b))),
    ).map((pair) => lineOf("刑", pair)),
  ];
}
