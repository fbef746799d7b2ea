import { elementOf } from "../chart/elements.ts";
import * as tables from "./relationTables.ts";

/** A relation between two columns of a chart. */
export interface ColumnRelation {
  /** 合土, 冲, 半会木 … */
  readonly relation: string;
  readonly indexList: readonly [number, number];
}

interface Columns {
  readonly stems: readonly string[];
  readonly branches: readonly string[];
}

/** How a kind of relation is called between two characters that have it. */
type Label = (a: string, b: string, columns: Columns) => string | undefined;

const among =
  (name: string, pairs: readonly string[]): Label =>
  (a, b) =>
    tables.isIn(a, b, pairs) ? name : undefined;

const combined =
  (rows: typeof tables.STEM_COMBINATIONS): Label =>
  (a, b) => {
    const row = rows.find(([members]) => tables.isPair(a, b, members));
    return row && `合${row[1].slice(-1)}`;
  };

/** Two of three branches: with the third one there, as neighbours, or as the two ends that arch over the middle. */
const inGroup =
  (name: "三会" | "半会" | "拱会" | "三合" | "半合" | "拱合"): Label =>
  (a, b, { branches }) => {
    const groups = tables.BRANCH_GROUPS[name.endsWith("会") ? "三会" : "三合"];
    const [group] = groups.find(([members]) => members.includes(a) && members.includes(b)) ?? [];
    if (!group || a === b) return undefined;
    const isComplete = [...group].every((member) => branches.includes(member));
    const areNeighbours = group.includes(a + b) || group.includes(b + a);
    const kind = isComplete ? "三" : areNeighbours ? "半" : "拱";
    if (!name.startsWith(kind)) return undefined;
    return kind === "拱" ? name : name + elementOf(group.charAt(1));
  };

const completedByStem: Label = (a, b, { stems }) =>
  tables.STEM_WITH_BRANCHES.some(
    ([members, text]) =>
      text.startsWith("暗合") && tables.isPair(a, b, members.slice(1)) && stems.includes(members.charAt(0)),
  )
    ? "暗三合"
    : undefined;

const punished: Label = (a, b) =>
  tables.isIn(a, b, tables.PUNISHMENTS) || (a === b && tables.SELF_PUNISHMENTS.includes(a)) ? "刑" : undefined;

/** Every kind with its switch in the settings, in the order in which they are listed. */
const stemKinds = {
  showTianganWuhe: combined(tables.STEM_COMBINATIONS),
  showTianganSkzc: (a, b) => (tables.isIn(a, b, tables.STEM_CLASHES) ? "冲" : restrained(a, b)),
} satisfies Record<string, Label>;

const restrained = (a: string, b: string) => (tables.isIn(a, b, tables.STEM_RESTRAINTS) ? "克" : undefined);

const branchKinds = {
  showDizhiSanhui: inGroup("三会"),
  showDizhiBanhui: inGroup("半会"),
  showDizhiGonghui: inGroup("拱会"),
  showDizhiLiuhe: combined(tables.BRANCH_COMBINATIONS),
  showDizhiSanhe: inGroup("三合"),
  showDizhiBanhe: inGroup("半合"),
  showDizhiAnhe: among("暗合", tables.HIDDEN_COMBINATIONS),
  showDizhiAnsanhe: completedByStem,
  showDizhiGonghe: inGroup("拱合"),
  showDizhiLiuchong: among("冲", tables.BRANCH_CLASHES),
  showDizhiSanxing: punished,
  showDizhiLiuhai: among("害", tables.HARMS),
  showDizhiLiupo: among("破", tables.BREAKS),
} satisfies Record<string, Label>;

/** Which kinds are shown, 1 each. */
export type ColumnRelationRules = Readonly<Record<keyof typeof stemKinds | keyof typeof branchKinds, number>>;

/**
 * All relations between two columns each, first those of the stems, then those of the branches. A column that nobody
 * knows is "" and has none.
 */
export function columnRelations(columns: Columns, rules: ColumnRelationRules) {
  const rowsOf = (characters: readonly string[], kinds: Partial<Record<keyof ColumnRelationRules, Label>>) =>
    (Object.entries(kinds) as [keyof ColumnRelationRules, Label][])
      .filter(([key]) => rules[key] === 1)
      .flatMap(([, labelOf]) =>
        characters.flatMap((a, i) =>
          characters.slice(i + 1).flatMap((b, after): ColumnRelation[] => {
            const relation = a && b && labelOf(a, b, columns);
            return relation ? [{ relation, indexList: [i, i + 1 + after] }] : [];
          }),
        ),
      );
  return { stems: rowsOf(columns.stems, stemKinds), branches: rowsOf(columns.branches, branchKinds) };
}
