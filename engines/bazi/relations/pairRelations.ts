/*
 * Looks up what two stems or two branches are to each other, from a string of the two characters
 * alone. Whatever depends on the rest of a chart is handed on as a condition: a group that
 * replaces the relation once complete, or a stem that must be present. The flags let a caller
 * combine the stems' result with the branches' into a meeting of whole pillars.
 */
import { remembered } from "#engines/remembered.ts";
import { elementOf, restrains } from "../chart/elements.ts";
import * as tables from "./relationTables.ts";

/** What two stems or two branches are to each other. */
interface PairRelation {
  /** The two, in their usual order where the relation has one. */
  readonly key: string;
  /**
   * Tags are chosen by these exact words, such as 相克 or 暗会, so a new wording changes them.
   */
  readonly text: string;
  /** The group of three that takes its place once it is complete. */
  readonly group?: string | undefined;
}

type Rows = readonly (readonly [members: string, text: string])[];

/**
 * The key keeps the order of the input: 午子 stays 午子.
 */
const among = (pair: string, text: string, pairs: readonly string[]): PairRelation[] =>
  tables.isIn(pair.charAt(0), pair.charAt(1), pairs) ? [{ key: pair, text }] : [];

/**
 * The key comes from the table, so 丑子 gives 子丑.
 */
const inRows = ([a = "", b = ""]: string, rows: Rows): PairRelation[] =>
  rows.filter(([members]) => tables.isPair(a, b, members)).map(([key, text]) => ({ key, text }));

/**
 * Drops nothing itself, but notes the group for the caller to check. 寅巳 gets 寅巳申; 子卯 belongs to
 * none, so its punishment stands in any chart.
 */
const unlessIn = ([a = "", b = ""]: string, groups: Rows, relations: readonly PairRelation[]): PairRelation[] => {
  const group = groups.find(([members]) => members.includes(a) && members.includes(b))?.[0];
  return relations.map((relation) => ({ ...relation, group }));
};

export const relationsOfStems = remembered((pair: string) => {
  const [a = "", b = ""] = pair;
  // Trying both orders puts the one that restrains first: 戊甲 gives the key 甲戊.
  const restraints = [pair, b + a].filter((each) => tables.STEM_RESTRAINTS.includes(each));
  const combinations = inRows(pair, tables.STEM_COMBINATIONS);
  // The flag goes by elements and is wider than the table: 甲己 counts as a restraint, though only
  // its combination is listed.
  return {
    isRestraint: restrains(elementOf(a), elementOf(b)) || restrains(elementOf(b), elementOf(a)),
    isCombination: combinations.length > 0,
    relations: [
      ...among(pair, "相冲", tables.STEM_CLASHES),
      ...restraints.map((key) => ({ key, text: "相克" })),
      ...combinations,
    ] satisfies PairRelation[] as readonly PairRelation[],
  };
});

export const relationsOfBranches = remembered((pair: string) => {
  const [a = "", b = ""] = pair;
  const { 三刑, 三合, 三会 } = tables.BRANCH_GROUPS;
  const clashes = among(pair, "相冲", tables.BRANCH_CLASHES);
  const combinations = inRows(pair, tables.BRANCH_COMBINATIONS);
  // 寅午 is listed as 半合火局 with the group 寅午戌 and as 暗合 without one, so 暗合 remains when the three
  // are complete.
  return {
    isClash: clashes.length > 0,
    isCombination: combinations.length > 0,
    relations: [
      ...(a === b && tables.SELF_PUNISHMENTS.includes(a) ? [{ key: pair, text: "自刑" }] : []),
      ...unlessIn(pair, 三刑, among(pair, "相刑", tables.PUNISHMENTS)),
      ...clashes,
      ...among(pair, "相害", tables.HARMS),
      ...among(pair, "相破", tables.BREAKS),
      ...combinations,
      ...unlessIn(pair, 三合, inRows(pair, [...tables.HALF_COMBINATIONS, ...tables.ARCHING_COMBINATIONS])),
      ...unlessIn(pair, 三会, inRows(pair, tables.ARCHING_MEETINGS)),
      ...among(pair, "暗合", tables.HIDDEN_COMBINATIONS),
      ...among(pair, "暗会", tables.HIDDEN_MEETINGS),
    ] satisfies PairRelation[] as readonly PairRelation[],
    /** What they become together with a stem. */
    withStem: tables.STEM_WITH_BRANCHES.filter(([members]) => tables.isPair(a, b, members.slice(1))).map(
      ([members, text]) => ({ stem: members.charAt(0), key: `${members.slice(1)}见${members.charAt(0)}`, text }),
    ),
  };
});
