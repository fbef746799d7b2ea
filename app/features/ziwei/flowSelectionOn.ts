import type { WallTime } from "#engines/localTime/index.ts";
import {
  buildFlowBundle,
  decadalItemOf,
  isSameFlowItem,
  type ZiweiChartVM,
  type ZiweiFlowSelection,
} from "#engines/zuvra/index.ts";

export const FLOW_LEVELS = ["decadal", "yearly", "monthly", "daily", "hourly"] as const;

/**
 * What is wanted, with the first of whatever it belongs to. It may come from another chart of the same person, whose
 * months begin otherwise: then it is found by its name.
 */
export function flowSelectionOn(chart: ZiweiChartVM, today: WallTime, wanted: ZiweiFlowSelection): ZiweiFlowSelection {
  const { yearly } = wanted;
  const named = yearly ? { ...wanted, decadal: decadalItemOf(chart, yearly) } : wanted;
  const deepest = FLOW_LEVELS.findLastIndex((level) => wanted[level]);
  const found: { -readonly [Level in keyof ZiweiFlowSelection]: ZiweiFlowSelection[Level] } = {};
  for (const level of FLOW_LEVELS.slice(0, deepest + 1)) {
    const wantedItem = named[level];
    const { label, leapHalfLabel } = wantedItem ?? {};
    const items = buildFlowBundle(chart, today, found)[level];
    // The first decade comes after 童限.
    const first = items[level === "decadal" ? 1 : 0];
    found[level] =
      items.find((item) => isSameFlowItem(item, wantedItem)) ??
      items.find((item) => item.label === label && item.leapHalfLabel === leapHalfLabel) ??
      first;
  }
  return found;
}
