import type { PillarColumn } from "#engines/bazi/index.ts";

/** A pillar as a column of a chart, be it of the birth, of conception or of some luck. */
export interface Column extends PillarColumn {
  /** 年柱, 大运, 胎元 … */
  readonly zhuName: string;
  /** It hangs on an hour that nobody knows: it is grey, and nothing speaks of it. */
  readonly hourUnknown?: 1 | undefined;
  readonly shenSha?: readonly string[] | undefined;
}
