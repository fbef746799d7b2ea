import type { Element, HeavenStem } from "#engines/kairal/index.ts";

/** What an element is to the day stem, in the order in which elements feed each other. */
export const TEN_GOD_GROUPS = ["比劫", "食伤", "财星", "官杀", "印星"] as const;
export type TenGodGroup = (typeof TEN_GOD_GROUPS)[number];

export const groupOf = (dayStem: HeavenStem, element: Element) =>
  TEN_GOD_GROUPS[dayStem.getElement().stepsTo(element.index)] as TenGodGroup;

export const elementOfGroup = (dayStem: HeavenStem, group: TenGodGroup): Element =>
  dayStem.getElement().next(TEN_GOD_GROUPS.indexOf(group));
