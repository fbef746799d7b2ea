import type { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import type { Question } from "#app/core/tasks/Answers.ts";
import { MdhmResponse, XiPanResponse } from "#contract/analysis.ts";

export const XiPanService = {
  /** Without an answer there is null. */
  async getXiPan({ archiveId, offsetHour, judgements }: ShownRecord): Promise<XiPanResponse | null> {
    if (!archiveId.trim()) return null;
    const { data: chart } = await dioClient.request(true, path`/member/archive/detail/${archiveId}`, {
      data: { offsetHour, ...judgements },
      reads: true,
      answer: XiPanResponse,
    });
    return chart?.zhuList.length && chart.daYunList.length ? chart : null;
  },

  /** Asks for the months of a year of luck, the days of one of them, its hours and minutes. */
  getMdhm: (archiveId: string, data: Readonly<Record<string, number | undefined>>): Question<MdhmResponse> => ({
    key: `times|${JSON.stringify(data)}`,
    ask: () =>
      dioClient.request(true, path`/member/archive/getMdhm/${archiveId}`, { data, reads: true, answer: MdhmResponse }),
  }),
};
