import { text } from "#app/core/i18n/t.ts";

/** 盘制: where palaces and mansions begin. */
export const systems = [
  [2, text("回归今宿")],
  [3, text("回归古宿")],
  [4, text("古宿岁差")],
  [5, text("郑案恒星")],
  [9, text("明极恒星")],
  [10, text("明极回归")],
] as const;

/** No page offers these any more, but charts may still be set to them. */
const older = [
  [0, text("果老星宗")],
  [1, text("星学大成")],
  [6, text("郑案今宿")],
  [7, text("自定义盘")],
] as const;

export const systemName = (system: number): string =>
  [...systems, ...older].find(([code]) => code === system)?.[1] ?? "";
