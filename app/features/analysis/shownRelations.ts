import type { Columns } from "#app/charts/fourPillars/grid/PillarGrid.ts";
import { filterRelations } from "#app/charts/fourPillars/lines/filterRelations.ts";
import type { GanZhiRelationResponse } from "#contract/baseChart.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { filterSanyuanRelationsForLumingPai } from "#engines/bazi/index.ts";
import { type LuckOfYear, luckColumn } from "./luckOfYear.ts";

/** The lines that the member wants to see between columns; his school decides which 胎元, 命宫 and 身宫 have. */
export function shownRelations(
  relations: GanZhiRelationResponse,
  { shown }: Columns,
  luck: LuckOfYear,
  config: SettingConfig,
): GanZhiRelationResponse {
  const { ganRelationList, zhiRelationList } = filterRelations(relations, config);
  if (config.sanyuanSizhuRelationType === 1) return { ganRelationList, zhiRelationList };
  const running = luckColumn(luck);
  const context = {
    zhuNames: shown.map(({ zhuName }) => zhuName),
    tianGans: shown.map(({ tianGan }) => tianGan),
    diZhis: shown.map(({ diZhi }) => diZhi),
    cangGans: shown.map(({ cangGan }) => cangGan),
    ...{ daYunGan: running?.tianGan, daYunZhi: running?.diZhi },
    ...{ liuNianGan: luck.liuNian.tianGan, liuNianZhi: luck.liuNian.diZhi },
  };
  return {
    ganRelationList: filterSanyuanRelationsForLumingPai(ganRelationList, context, true),
    zhiRelationList: filterSanyuanRelationsForLumingPai(zhiRelationList, context, false),
  };
}
