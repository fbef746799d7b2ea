import { EarthBranch } from "#engines/kairal/index.ts";
import { branchElement } from "./elements.ts";
import { forHexagram, pureChart, type Relative, relativeFor } from "./najia.ts";

/** A line that may stand for the matter that was asked about. */
export interface LiuyaoYongShenRow {
  readonly branch: string;
  readonly element: string;
  /** The branches on which its element goes through the twelve stages, from 长生 on. */
  readonly growthBranches: string;
}

/** The relatives in the order in which people choose among them. */
export const USE_RELATIVES: readonly Relative[] = ["妻财", "官鬼", "父母", "兄弟", "子孙"];

/** Where each element begins to grow; earth does so with water. */
const births: Readonly<Record<string, string>> = { 木: "亥", 火: "寅", 土: "申", 金: "巳", 水: "申" };

/**
 * The lines of a hexagram that have a relative, from the top down and each branch once. A relative that it lacks is
 * taken from the pure hexagram of its palace.
 */
export function liuyaoYongShen(hexagram: string, relative: Relative): LiuyaoYongShenRow[] {
  const chart = forHexagram(hexagram);
  if (!chart) return [];
  const found = (branches: string) =>
    [...new Set([...branches].reverse())].filter((each) => relativeFor(chart.palaceElement, each) === relative);
  const own = found(chart.branches);
  return (own.length ? own : found(pureChart(chart).branches)).map((branch) => {
    const element = branchElement(branch);
    return { branch, element, growthBranches: growthFrom(births[element] as string) };
  });
}

function growthFrom(birth: string): string {
  const branches = EarthBranch.names.join("");
  const start = branches.indexOf(birth);
  return branches.slice(start) + branches.slice(0, start);
}
