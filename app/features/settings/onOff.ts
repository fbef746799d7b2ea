import { text } from "#app/core/i18n/t.ts";

/** The options of a setting that is on or off, where a switch would say too little. */
export const onOff = [
  [1, text("开启")],
  [0, text("关闭")],
] as const;
