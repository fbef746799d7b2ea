import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { GanZhiRelationResponse, WuXingCirculationRelation, YuanpanData } from "#contract/baseChart.ts";

/** Asks the server for a base chart and for the lines between its pillars. Without an answer there is null. */
export const YuanpanService = {
  async getYuanpan(archiveId: string, offsetHour: number): Promise<YuanpanData | null> {
    if (!archiveId.trim()) return null;
    const chart = YuanpanData.safeParse(await read(path`/member/archive/yuanMingJu/${archiveId}`, { offsetHour })).data;
    return chart?.zhuList.length ? chart : null;
  },

  /** The stems and the branches in the order in which they stand on the screen. */
  async getGanZhiRelation(
    stems: readonly string[],
    branches: readonly string[],
  ): Promise<GanZhiRelationResponse | null> {
    const query = { gan: stems.join(","), zhi: branches.join(",") };
    return GanZhiRelationResponse.safeParse(await read("/member/archive/ganZhiRelation", query)).data ?? null;
  },

  async getWuXingCirculation(
    stems: readonly string[],
    branches: readonly string[],
  ): Promise<readonly WuXingCirculationRelation[] | null> {
    const query = { tianGan: stems.join(""), diZhi: branches.join("") };
    const answer = await read("/member/archive/wuxing/circulation", query);
    return listIn(answer)?.flatMap((link) => WuXingCirculationRelation.safeParse(link).data ?? []) ?? null;
  },
};

const read = async (path: string, data: object): Promise<unknown> =>
  (await dioClient.request(true, path, { data, reads: true })).data;

/** The links come as a list, or wrapped as other lists of the server are. */
function listIn(answer: unknown): unknown[] | undefined {
  const { data, list, records } = Object(answer) as Record<string, unknown>;
  return [answer, data ?? list ?? records].find(Array.isArray);
}
