import { EarthBranch, type Element, HeavenStem } from "#engines/kairal/index.ts";

/** The element of a stem or a branch. */
export const elementOf = (name: string): Element =>
  HeavenStem.names.includes(name) ? HeavenStem.fromName(name).getElement() : EarthBranch.fromName(name).getElement();

export const produces = (one: Element, other: Element) => one.next(1).equals(other);
export const restrains = (one: Element, other: Element) => one.getRestrain().equals(other);

/** The element of a stem, or "" for any other text. */
export const getWuXingByTianGan = (stem: string): string =>
  HeavenStem.names.includes(stem) ? elementOf(stem).getName() : "";

/** 甲木 */
export const getTianGanWithWuXing = (stem: string): string => stem + getWuXingByTianGan(stem);

/** How strong an element is in a month: 旺 in its own, 相 in that of the element that feeds it, and so on. */
export const vigourIn = (month: EarthBranch, element: Element): string =>
  "旺休囚死相".charAt(element.stepsTo(month.getElement().index));
