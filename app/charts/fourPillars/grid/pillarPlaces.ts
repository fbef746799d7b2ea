import { text } from "#app/core/i18n/t.ts";

/** What heads the pillars of a birth. */
export const birthPlaces: readonly string[] = [text("年柱"), text("月柱"), text("日柱"), text("时柱")];

/** The pillars by their places in relations: the birth, its luck, and what flows by. */
export const pillarPlaces: readonly string[] = [
  ...[...birthPlaces, text("大运")],
  ...[text("流年"), text("流月"), text("流日"), text("流时"), text("流分")],
];

/** The place of the luck. */
export const LUCK = 4;

/** The small luck stands where otherwise that of ten years does. */
export const placeOf = ({ zhuName }: { readonly zhuName: string }): number =>
  zhuName === "小运" ? LUCK : pillarPlaces.indexOf(zhuName);
