import { dioClient } from "#app/core/http/DioClient.ts";
import type { Question } from "#app/core/tasks/Answers.ts";
import { GanZhiRelationResponse } from "#contract/baseChart.ts";
import type { Column } from "../grid/Column.ts";

/** Asks for the lines between pillars, in the order in which they stand on the screen. */
export function relationsBetween(pillars: readonly Column[]): Question<GanZhiRelationResponse> {
  const query = {
    gan: pillars.map(({ tianGan, hourUnknown }) => (hourUnknown ? "" : tianGan)).join(),
    zhi: pillars.map(({ diZhi, hourUnknown }) => (hourUnknown ? "" : diZhi)).join(),
  };
  return {
    key: `relations|${query.gan}|${query.zhi}`,
    ask: () =>
      dioClient.request(true, "/member/archive/ganZhiRelation", {
        data: query,
        reads: true,
        answer: GanZhiRelationResponse,
      }),
  };
}

export const noRelations: GanZhiRelationResponse = { ganRelationList: [], zhiRelationList: [] };
