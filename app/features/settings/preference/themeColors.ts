import { text } from "#app/core/i18n/t.ts";

/** The colour themes by their codes. 金 has a name and is not offered. */
export const themeColors: ReadonlyMap<number, string> = new Map([
  [1, text("木")],
  [2, text("火")],
  [3, text("土")],
  [4, text("金")],
  [5, text("水")],
]);
