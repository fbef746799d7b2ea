import { text } from "#app/core/i18n/t.ts";

/** The lines of a hexagram, the bottom one first. */
export const LINE_NAMES = [text("初爻"), text("二爻"), text("三爻"), text("四爻"), text("五爻"), text("上爻")];
