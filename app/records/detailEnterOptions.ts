import { text } from "#app/core/i18n/t.ts";

/** 排盘进入: the chart on which a record opens. */
export const detailEnterOptions = [
  [1, text("八字")],
  [2, text("紫微")],
  [3, text("政余")],
  [4, text("奇门")],
] as const;
