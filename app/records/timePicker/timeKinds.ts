import { text } from "#app/core/i18n/t.ts";

/** What a time can be told by, with its codes. */
export const timeKinds = [
  [0, text("公历")],
  [1, text("农历")],
  [2, text("四柱")],
] as const;
