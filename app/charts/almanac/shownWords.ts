import { t } from "#app/core/i18n/t.ts";

/** Activities as the person reads them. A list that nobody knows is another thing than an empty one. */
export const shownWords = (words: readonly string[] | undefined) =>
  words ? words.map((word) => t(word)).join("、") || t("无") : "--";
