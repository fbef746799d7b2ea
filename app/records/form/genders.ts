import { text } from "#app/core/i18n/t.ts";

/** The genders with their codes. */
export const genders = [
  [0, text("男")],
  [1, text("女")],
] as const;
