import { minuteAt, timeOfMinute } from "../birth/beijingMinutes.ts";
import type { BirthChart } from "../birth/birthChart.ts";
import { isAliveIn } from "./ageIn.ts";
import { runningYear } from "./runningYear.ts";

/** Who is not told everything: children hear neither of love nor of work, and the dead need no advice. */
export type Stage = "child" | "over";

const GROWN_UP = 16;

/** Whether somebody is a child in a year of the calendar. */
export const isChildIn = (year: number, { clock }: Pick<BirthChart, "clock">): boolean => year - clock.year < GROWN_UP;

/** The stage of a life at a moment; none for adults. */
export function stageAt(now: number, chart: BirthChart): Stage | undefined {
  if (chart.isOver || !isAliveIn(runningYear(now), chart)) return "over";
  return isChildIn(timeOfMinute(minuteAt(now)).year, chart) ? "child" : undefined;
}
