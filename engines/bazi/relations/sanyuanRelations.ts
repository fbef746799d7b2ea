import { PILLAR_TITLES } from "../chart/pillarNames.ts";
import type { GanZhiRelation } from "./ganZhiRelations.ts";

/** The columns of a chart as they stand on the screen, and the luck that is chosen. */
export interface SanyuanRelationContext {
  /** 年柱, 胎元 … */
  readonly zhuNames: readonly string[];
  readonly tianGans: readonly string[];
  readonly diZhis: readonly string[];
  readonly cangGans: readonly (readonly string[])[];
  readonly daYunGan?: string | undefined;
  readonly daYunZhi?: string | undefined;
  readonly liuNianGan?: string | undefined;
  readonly liuNianZhi?: string | undefined;
}

const SANYUAN = ["胎元", "命宫", "身宫"];

/**
 * 禄命派: 胎元, 命宫 and 身宫 have relations only when they meet the birth or the chosen luck. Their stem must be one of
 * those there. Their branch must be that of the luck, or hide a stem of the birth.
 */
export function filterSanyuanRelationsForLumingPai<Relation extends Pick<GanZhiRelation, "indexList">>(
  relations: readonly Relation[],
  context: SanyuanRelationContext,
  isGan: boolean,
): Relation[] {
  const { tianGans, diZhis, cangGans, daYunGan, daYunZhi, liuNianGan, liuNianZhi } = context;
  const names = context.zhuNames.map((name) => name.replace("宮", "宫"));
  const ofBirth = tianGans.filter((stem, column) => stem && PILLAR_TITLES.includes(names[column] ?? ""));
  const takesPart = (column: number) => {
    const sign = (isGan ? tianGans : diZhis)[column];
    if (!sign) return false;
    return isGan
      ? [...ofBirth, daYunGan, liuNianGan].includes(sign)
      : [daYunZhi, liuNianZhi].includes(sign) || (cangGans[column] ?? []).some((stem) => ofBirth.includes(stem));
  };
  return relations.filter(({ indexList }) =>
    indexList.every((column) => !SANYUAN.includes(names[column] ?? "") || takesPart(column)),
  );
}
