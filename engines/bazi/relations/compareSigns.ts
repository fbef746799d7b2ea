import { Element } from "#engines/kairal/index.ts";
import { produces, restrains } from "../chart/elements.ts";
import { type ColumnRelationRules, columnRelations } from "./columnRelations.ts";
import * as tables from "./relationTables.ts";

/** What is compared between people. Animals are told by their branches. */
export type SignKind = "stem" | "branch" | "animal" | "element";

/** What those at these places are to each other: 同, 三合金, 丁克辛. */
export interface SignRelation {
  readonly relation: string;
  readonly indexList: readonly number[];
}

/** A relation holds between characters: whoever has one of them has a part in it. */
type Bond = readonly [relation: string, members: string];

/** From so many people on, nearly all elements produce or restrain each other, which tells nothing any more. */
const MANY = 5;

/** Half a meeting of branches counts only with its third one, and what a stem completes only within a chart. */
const rules: ColumnRelationRules = {
  showTianganWuhe: 1,
  showTianganSkzc: 1,
  showDizhiSanhui: 1,
  showDizhiBanhui: 0,
  showDizhiGonghui: 0,
  showDizhiLiuhe: 1,
  showDizhiSanhe: 1,
  showDizhiBanhe: 1,
  showDizhiAnhe: 1,
  showDizhiAnsanhe: 0,
  showDizhiGonghe: 1,
  showDizhiLiuchong: 1,
  showDizhiSanxing: 1,
  showDizhiLiuhai: 1,
  showDizhiLiupo: 1,
};

const membersOf = (rows: readonly (readonly [members: string, text: string])[]) => rows.map(([members]) => members);
const triads = membersOf(tables.BRANCH_GROUPS.三合);
const meetings = membersOf(tables.BRANCH_GROUPS.三会);
const punished = membersOf(tables.BRANCH_GROUPS.三刑);

/** Whom each relation of branches joins where it is more than two. */
const groups: Readonly<Record<string, readonly string[]>> = { 三合: triads, 三会: meetings, 刑: punished };

const betweenAnimals: readonly Bond[] = Object.entries({
  三合: triads,
  六合: membersOf(tables.BRANCH_COMBINATIONS),
  冲: tables.BRANCH_CLASHES,
  刑: [...punished, "子卯"],
  害: tables.HARMS,
  破: tables.BREAKS,
}).flatMap(([relation, all]) => all.map((members): Bond => [relation, members]));

const betweenElements: readonly Bond[] = Element.names.flatMap((name) => {
  const element = Element.fromName(name);
  const others = Element.names.map((other) => Element.fromName(other));
  return [
    ...others
      .filter((other) => produces(element, other))
      .map((other): Bond => [`${name}生${other}`, `${name}${other}`]),
    ...others
      .filter((other) => restrains(element, other))
      .map((other): Bond => [`${name}克${other}`, `${name}${other}`]),
  ];
});

const bondsAmong: Readonly<Record<SignKind, (signs: readonly string[]) => readonly Bond[]>> = {
  stem: (stems) =>
    columnRelations({ stems, branches: [] }, rules).stems.map(({ relation, indexList: [i, j] }) => {
      const pair = `${stems[i]}${stems[j]}`;
      if (relation !== "克") return [relation, pair];
      const [one, other] = tables.STEM_RESTRAINTS.includes(pair) ? pair : [...pair].reverse();
      return [`${one}克${other}`, pair];
    }),
  branch: (branches) =>
    columnRelations({ stems: [], branches }, rules).branches.map(({ relation, indexList: [i, j] }) => {
      const pair = [branches[i] as string, branches[j] as string];
      const group = groups[relation.slice(0, 2)]?.find((members) => pair.every((member) => members.includes(member)));
      return [relation, group ?? pair.join("")];
    }),
  animal: () => betweenAnimals,
  element: () => betweenElements,
};

/** How the signs of several people stand to each other. What nobody knows has no relation. */
export function compareSigns(signs: readonly (string | undefined)[], kind: SignKind): SignRelation[] {
  const known = signs.filter((sign) => sign !== undefined);
  const equal = known.filter((sign, place) => known.indexOf(sign) < place).map((sign): Bond => ["同", sign]);
  const others = kind === "element" && signs.length >= MANY ? [] : bondsAmong[kind](known);
  const isThere = ([, members]: Bond) => Array.from(members).filter((member) => known.includes(member)).length > 1;
  const lines = new Map(
    [...equal, ...others.filter(isThere)].map(([relation, members]) => {
      const indexList = signs.flatMap((sign, place) => (sign && members.includes(sign) ? [place] : []));
      return [relation + indexList, { relation, indexList }];
    }),
  );
  return [...lines.values()];
}
