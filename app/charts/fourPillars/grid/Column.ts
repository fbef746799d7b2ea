import type { PillarColumn } from "#engines/bazi/index.ts";

/** A pillar as a column of a chart, be it of the birth, of conception or of some luck. */
export interface Column extends PillarColumn {
  /** 年柱, 大运, 胎元 … */
  readonly zhuName: string;
  readonly shenSha?: readonly string[] | undefined;
}
