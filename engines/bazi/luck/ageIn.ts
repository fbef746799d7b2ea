import type { BirthChart } from "../birth/birthChart.ts";
import { chartedYear } from "../birth/chartedYear.ts";

/** Whoever would be older is not alive any more. */
export const OLDEST = 120;

type Born = Pick<BirthChart, "pillars" | "season">;

/** 1 in the year that the year pillar names, so before 立春 it is that of the last one. */
export const ageIn = (year: number, chart: Born): number => year - chartedYear(chart) + 1;

export const isAliveIn = (year: number, chart: Born): boolean => ageIn(year, chart) <= OLDEST;
