import { text } from "#app/core/i18n/t.ts";

/** 盘制, by the code of the setting. */
export const systemNames: Readonly<Record<number, string>> = {
  0: text("果老星宗"),
  1: text("星学大成"),
  2: text("回归今宿"),
  3: text("回归古宿"),
  4: text("古宿岁差"),
  5: text("郑案恒星"),
  6: text("郑案今宿"),
  7: text("自定义盘"),
  9: text("明极恒星"),
  10: text("明极回归"),
};
