import type { FourPillars, KnownPillars } from "../birth/fourPillars.ts";
import { natalTags, type RelationTag } from "../relations/relationTags.ts";
import { type PillarColumn, pillarColumn } from "./pillarColumn.ts";
import { shenshaOf } from "./shensha.ts";
import { BRANCH_BODIES, ownReading, PLACES, relativesOf, STEM_BODIES } from "./traditionalReadings.ts";

/** A column of the base chart: the pillar, and what tradition reads from it. */
export interface BaseChartColumn extends PillarColumn {
  readonly zhuName: string;
  readonly yiZhuLunMing: string;
  readonly gongWei: readonly string[];
  readonly nianLing: string;
  readonly tianGanSuoZhu: readonly string[];
  readonly diZhiSuoZhu: readonly string[];
  readonly renJi: readonly string[];
  /** Several are joined by commas. */
  readonly tianGanLiuQin: string;
  readonly diZhiLiuQin: string;
  readonly shenSha: readonly string[];
  /** 1 for the pillar of an hour that nobody knows. */
  readonly hourUnknown?: 1;
}

export interface BaseChart {
  /** Year, month, day, hour. */
  readonly zhuList: readonly BaseChartColumn[];
  /** What stems, branches and whole pillars have to do with each other. */
  readonly tianGanBenMing: readonly string[];
  readonly diZhiBenMing: readonly string[];
  readonly zhuBenMing: readonly RelationTag[];
}

/** The base chart of a man (0) or a woman (any other gender). Nothing in it is told of an unknown hour but its pillar. */
export function baseChart(pillars: FourPillars, gender: number, known: KnownPillars = pillars): BaseChart {
  const isWoman = gender !== 0;
  const dayStem = pillars[2].getHeavenStem();
  const zhuList = pillars.map((pillar, place) => {
    const column = pillarColumn(pillar, dayStem);
    const isDay = place === 2;
    return {
      ...column,
      ...(PLACES[place] as (typeof PLACES)[number]),
      zhuXing: isDay ? (isWoman ? "元女" : "元男") : column.zhuXing,
      yiZhuLunMing: ownReading(pillar),
      tianGanSuoZhu: STEM_BODIES[pillar.getHeavenStem().index] ?? [],
      diZhiSuoZhu: BRANCH_BODIES[pillar.getEarthBranch().index] ?? [],
      tianGanLiuQin: isDay ? "" : relativesOf(column.zhuXing, isWoman),
      diZhiLiuQin: relativesOf(column.cangGanShiShen[0] ?? "", isWoman),
      ...(known[place]
        ? { shenSha: shenshaOf(pillar, known, gender, place) }
        : { shenSha: [], hourUnknown: 1 as const }),
    };
  });
  const tags = natalTags(known);
  const names = (of: readonly RelationTag[]) => of.map(({ name }) => name);
  return {
    zhuList,
    tianGanBenMing: names(tags.stems),
    diZhiBenMing: names(tags.branches),
    zhuBenMing: tags.pillars,
  };
}
