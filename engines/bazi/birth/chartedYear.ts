import { modulo } from "#engines/modulo.ts";
import type { BirthChart } from "./birthChart.ts";

/** The year that the year pillar names: that of the calendar, or before the beginning of the new one the last. */
export const chartedYear = ({ pillars, season }: Pick<BirthChart, "pillars" | "season">): number =>
  season.year - modulo(season.year - 4 - pillars[0].index, 60);
