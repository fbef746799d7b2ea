import { HeavenStem } from "#engines/kairal/index.ts";

/** The element of a stem, or "" for any other text. */
export const getWuXingByTianGan = (stem: string): string =>
  HeavenStem.names.includes(stem) ? HeavenStem.fromName(stem).getElement().getName() : "";

/** 甲木 */
export const getTianGanWithWuXing = (stem: string): string => stem + getWuXingByTianGan(stem);
