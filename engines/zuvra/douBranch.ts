import type { FunctionalAstrolabe } from "./FunctionalAstrolabe.ts";
import type { EarthlyBranchName } from "./names.ts";
import { fixEarthlyBranchIndex, fixIndex } from "./palaceIndex.ts";
import { yearPillar } from "./pillar.ts";

/** The palace of a month, counted from 1, in a year with this branch: back by the month of the birth, on by its hour. */
export const monthPalaceIndex = (chart: FunctionalAstrolabe, yearBranch: EarthlyBranchName, month: number): number =>
  fixIndex(fixEarthlyBranchIndex(yearBranch) - chart.month + chart.timeIndex + month);

const branchOfFirstMonth = (chart: FunctionalAstrolabe, yearBranch: EarthlyBranchName) =>
  chart.palaces[monthPalaceIndex(chart, yearBranch, 1)]?.earthlyBranch as EarthlyBranchName;

/** 子斗 */
export const ziDouBranch = (chart: FunctionalAstrolabe) => branchOfFirstMonth(chart, "子");

/** 流斗 of a lunar year: where its first month is. */
export const liuDouBranch = (chart: FunctionalAstrolabe, year: number) =>
  branchOfFirstMonth(chart, yearPillar(year).earthlyBranch);
