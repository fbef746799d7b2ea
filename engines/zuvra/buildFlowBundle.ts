import type { WallTime } from "#engines/localTime/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import type { FunctionalAstrolabe } from "./FunctionalAstrolabe.ts";
import {
  dailyItems,
  decadalItemOf,
  decadalItems,
  hourlyItems,
  yearlyItem,
  yearlyItems,
  type ZiweiFlowItemVM,
  type ZiweiFlowLevel,
} from "./flowItems.ts";
import { monthlyItems } from "./monthlyItems.ts";

type Items = readonly ZiweiFlowItemVM[];

/** What is chosen at each level. */
export type ZiweiFlowSelection = { readonly [Level in ZiweiFlowLevel]?: ZiweiFlowItemVM | undefined };

/** What there is to choose from at each level. */
export type ZiweiFlowBundleVM = Readonly<Record<ZiweiFlowLevel, Items>>;

/**
 * The rows below a chart: the years of the chosen decade, the months of the chosen year, and so on. Where nothing is
 * chosen they show the first decade, and from the months on the present. Then they do not show their pillars. Each row
 * is made when it is asked for.
 */
export function buildFlowBundle(
  chart: FunctionalAstrolabe,
  today: WallTime,
  { decadal, yearly, monthly, daily }: ZiweiFlowSelection = {},
): ZiweiFlowBundleVM {
  const { dayNumber } = dateOf(today);
  const presentMonths = () => monthlyItems(chart, yearOn(chart, today));
  const days = () => dailyItems(monthly ?? itemOn(presentMonths(), dayNumber));
  return {
    get decadal() {
      return decadalItems(chart);
    },
    get yearly() {
      return yearlyItems(chart, decadal ?? (decadalItems(chart)[1] as ZiweiFlowItemVM));
    },
    get monthly() {
      return yearly ? monthlyItems(chart, yearly.startDate.year) : presentMonths().map(withoutPillar);
    },
    get daily() {
      return monthly ? days() : days().map(withoutPillar);
    },
    get hourly() {
      if (daily) return hourlyItems(daily);
      const [first, ...others] = days();
      const day = others.find(({ startDate }) => startDate.dayNumber === dayNumber) ?? first;
      return hourlyItems(day as ZiweiFlowItemVM).map(withoutPillar);
    },
  };
}

const withoutPillar = (item: ZiweiFlowItemVM): ZiweiFlowItemVM => ({ ...item, ganZhi: undefined });

/** What to choose for today. Before the birth it is the first day of the life, after the last decade the last one. */
export function buildTodayFlowSelection(chart: FunctionalAstrolabe, today: WallTime): ZiweiFlowSelection {
  const birth = chart.lunarDate;
  const lastYear = birth.year + Math.max(...chart.palaces.map(({ decadalRange }) => decadalRange[1])) - 1;
  const date = dateOf(today);
  const isBorn = date.dayNumber >= birth.solar.dayNumber;
  const day = isBorn ? date.dayNumber : Number.NEGATIVE_INFINITY;
  const year = isBorn ? Math.min(Math.max(yearOn(chart, today), birth.year), lastYear) : birth.year;
  const yearly = yearlyItem(chart, year);
  const monthly = itemOn(monthlyItems(chart, year), day);
  return { decadal: decadalItemOf(chart, yearly), yearly, monthly, daily: itemOn(dailyItems(monthly), day) };
}

const dateOf = ({ year, month, day }: WallTime) => Solar.fromYmd(year, month, day);

/** The year that holds a day, by the months of the chart. */
export function yearOn(chart: FunctionalAstrolabe, day: WallTime): number {
  const date = dateOf(day);
  if (chart.config.monthBasis !== 1) return date.getLunar().year;
  const [first] = monthlyItems(chart, date.year);
  return first && first.startDate.dayNumber <= date.dayNumber ? date.year : date.year - 1;
}

/** The last item that has begun by a day. */
export const itemOn = (items: Items, day: number) =>
  (items.findLast(({ startDate }) => startDate.dayNumber <= day) ?? items[0]) as ZiweiFlowItemVM;
