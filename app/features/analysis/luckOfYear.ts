import type { DaYunModel, LiuNianModel, XiPanResponse, ZhuModel } from "#contract/analysis.ts";

/** A year of a life, and the period of luck in which it lies. */
export interface LuckOfYear {
  readonly period: DaYunModel;
  readonly liuNian: LiuNianModel;
  /** Their places in the life, and in the period. */
  readonly daYunIndex: number;
  readonly yearIndex: number;
}

/** Undefined for a year outside the life. */
export function luckOfYear({ daYunList }: Pick<XiPanResponse, "daYunList">, wanted: number): LuckOfYear | undefined {
  for (const [daYunIndex, period] of daYunList.entries()) {
    const yearIndex = period.liuNianList.findIndex(({ year }) => year === wanted);
    const liuNian = period.liuNianList[yearIndex];
    if (liuNian) return { period, liuNian, daYunIndex, yearIndex };
  }
  return undefined;
}

/** The luck that runs in a year: that of ten years, or before them the small luck of the year itself. */
export const luckColumn = ({ period, liuNian }: LuckOfYear): ZhuModel | undefined =>
  period.isXiaoYun === 1 ? liuNian.xiaoYunZhu : period.daYunZhu;
