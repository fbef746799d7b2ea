import type { Column } from "#app/charts/fourPillars/grid/Column.ts";
import type { Columns } from "#app/charts/fourPillars/grid/PillarGrid.ts";
import { text } from "#app/core/i18n/t.ts";
import type { LiuYueItem, XiPanResponse } from "#contract/analysis.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { type LuckOfYear, luckColumn } from "./luckOfYear.ts";

/** What stands beside the pillars of the birth: a year with its luck, or 胎元, 命宫 and 身宫. */
export interface Beside {
  readonly luck: LuckOfYear;
  /** Once one was chosen. */
  readonly month?: LiuYueItem | undefined;
  readonly hasTaiMingShen: boolean;
}

/** The columns of the chart in the order that the member chose. */
export function columnsOf(chart: XiPanResponse, beside: Beside, config: SettingConfig): Columns {
  const { zhuList, taiMingShenList, gender } = chart;
  const birth = config.sizhuOrder === 0 ? zhuList.toReversed() : zhuList;
  const others = beside.hasTaiMingShen && taiMingShenList?.length ? taiMingShenList : luckColumns(beside, config);
  const isBirthFirst = config.sizhuLiuyunOrder === 0;
  return {
    shown: isBirthFirst ? [...birth, ...others] : [...others, ...birth],
    natal: zhuList,
    gender,
    dividedAt: isBirthFirst ? birth.length : others.length,
  };
}

function luckColumns({ luck, month }: Beside, config: SettingConfig): readonly Column[] {
  const columns = [luckColumn(luck), luck.liuNian.zhu, month && monthColumn(month)].filter(
    (column) => column !== undefined,
  );
  return config.liunnianDayunOrder === 1 ? columns.toReversed() : columns;
}

const monthColumn = (month: LiuYueItem): Column => ({
  ...month,
  zhuName: text("流月"),
  zhuXing: month.zhuXing ?? "",
  cangGan: month.cangGan ?? [],
  cangGanShiShen: month.cangGanShiShen ?? [],
  ziZuo: month.ziZuo ?? "",
  kongWang: month.kongWang ?? "",
  naYin: month.naYin ?? "",
});
