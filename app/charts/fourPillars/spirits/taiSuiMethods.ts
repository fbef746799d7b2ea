import { text } from "#app/core/i18n/t.ts";

/** 太岁起法: the branch from which the twelve year spirits are counted. */
export const taiSuiMethods = [
  [1, text("大运地支")],
  [2, text("原局日干")],
  [3, text("流年地支")],
] as const;
