import { monthPeriods, type Period, timePeriods } from "#app/charts/fourPillars/luck/Period.ts";
import type { LevelName } from "#app/charts/fourPillars/luck/stripLevels.ts";
import type { MdhmResponse } from "#contract/analysis.ts";
import type { Beside } from "./columnsOf.ts";
import { luckColumn } from "./luckOfYear.ts";

/** What lies in a year. */
export type TimeLevel = Exclude<LevelName, "year">;
export const timeLevels: readonly TimeLevel[] = ["month", "day", "hour", "minute"];
type OfTimes<Value> = Record<TimeLevel, Value>;

/** What somebody wants to look at: a year, or a time in it by the places of all that it lies in. */
export interface Choice extends Readonly<Partial<OfTimes<number>>> {
  readonly year: number;
  /** In place of all places: what runs now. */
  readonly isPresent?: boolean;
  /** What stands beside the birth: the month with its year, or 胎元, 命宫 and 身宫 in place of all luck. */
  readonly hasMonth?: boolean;
  readonly hasTaiMingShen?: boolean;
}

/** Where a walk through the luck of a life stands. */
export interface Step {
  readonly beside: Beside;
  readonly times: MdhmResponse;
  readonly strips: Readonly<OfTimes<readonly Period[]>>;
  /** What is selected in each strip. */
  readonly places: Readonly<OfTimes<number>>;
  readonly selected: Readonly<OfTimes<Period | undefined>>;
  /** By their places (`pillarPlaces`): the birth, its luck, and what is selected from the year down to ten minutes. */
  readonly pillars: readonly string[];
}

interface Pillar {
  readonly tianGan: string;
  readonly diZhi: string;
  readonly hourUnknown?: 1 | undefined;
}
/** Without a name a pillar has nothing to do with the others. */
const nameOf = (pillar: Pillar | undefined) => (pillar && !pillar.hourUnknown ? pillar.tianGan + pillar.diZhi : "");

/** Strips with the same times as before stay the same, so that nobody draws them again. */
export function stepTo(
  birth: readonly Pillar[],
  choice: Choice,
  beside: Beside,
  times: MdhmResponse,
  from: Step | undefined,
): Step {
  const { liuYueList, liuRiList, liuShiList, liuFenList } = times;
  const places = {
    month: selectedIn(liuYueList),
    day: selectedIn(liuRiList),
    hour: selectedIn(liuShiList),
    minute: choice.minute ?? selectedIn(liuFenList),
  };
  const strips: OfTimes<readonly Period[]> = {
    month: monthPeriods(liuYueList),
    day: timePeriods(liuRiList),
    hour: timePeriods(liuShiList),
    minute: timePeriods(liuFenList),
  };
  if (from?.beside.luck.liuNian === beside.luck.liuNian) {
    for (const level of timeLevels) {
      strips[level] = from.strips[level];
      if (places[level] !== from.places[level]) break;
    }
  }
  const selected = {
    month: strips.month[places.month],
    day: strips.day[places.day],
    hour: strips.hour[places.hour],
    minute: strips.minute[places.minute],
  };
  const { luck } = beside;
  const pillars = [...birth, luckColumn(luck), luck.liuNian, ...Object.values(selected)].map(nameOf);
  return { beside, times, strips, places, selected, pillars };
}

const selectedIn = (items: readonly { check: number }[]) =>
  Math.max(
    0,
    items.findIndex(({ check }) => check === 1),
  );
