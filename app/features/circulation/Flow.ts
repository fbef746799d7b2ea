import type { CirculationRelation, CirculationRelationResponse, SiZhuRelation } from "#contract/circulation.ts";

/** How the elements flow in a chart, with the columns that it was asked for. */
export interface Flow {
  /** Stem and branch of each column: those of the birth, year first, and before them perhaps a year and its luck. */
  readonly columns: readonly (readonly string[])[];
  /** Which columns are related, among the stems and among the branches. */
  readonly stems: readonly CirculationRelation[];
  readonly branches: readonly CirculationRelation[];
  /** How each character of the birth acts on its neighbours. */
  readonly arrows: readonly SiZhuRelation[];
}

export const Flow = {
  of(answer: CirculationRelationResponse, hasLuck: boolean): Flow {
    const { nianZhuGanZhi, yueZhuGanZhi, riZhuGanZhi, shiZhuGanZhi, liuNianGanZhi, daYunGanZhi } = answer;
    return {
      columns: [
        ...(hasLuck ? [liuNianGanZhi, daYunGanZhi] : []),
        ...[nianZhuGanZhi, yueZhuGanZhi, riZhuGanZhi, shiZhuGanZhi],
      ],
      stems: answer.ganList,
      branches: answer.zhiList,
      arrows: answer.siZhuList,
    };
  },
};
