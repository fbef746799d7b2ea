import type { WallTime } from "#engines/localTime/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { itemOn, yearOn, type ZiweiFlowSelection } from "./buildFlowBundle.ts";
import { type FunctionalAstrolabe, type FunctionalPalace, getPalace } from "./FunctionalAstrolabe.ts";
import { dailyItems, hourlyItems, isChildhood, yearlyItem, type ZiweiFlowItemVM } from "./flowItems.ts";
import { type HoroscopeItem, horoscopeItem } from "./HoroscopeItem.ts";
import { monthlyItems } from "./monthlyItems.ts";
import type { FlowLayer } from "./mutagenLayers.ts";

/** What lies over the chart. The small limit (小限) comes with the year. */
export type ActiveFlows = { readonly [Layer in FlowLayer]?: HoroscopeItem | undefined };

export function buildActiveFlows(chart: FunctionalAstrolabe, selection: ZiweiFlowSelection): ActiveFlows {
  const { decadal, yearly, monthly, daily, hourly } = selection;
  const age = yearly?.age;
  const ofDecade = isChildhood(decadal) ? undefined : decadal && chart.palaces[decadal.palaceIndex];
  const decade = age === undefined ? ofDecade : decadalPalace(chart, age);
  const limit = chart.palaces.find(({ ages }) => age !== undefined && ages.includes(age));
  const ofPalace = (palace: FunctionalPalace | undefined) => palace && horoscopeItem(chart, palace.index, palace);
  const ofItem = (item: ZiweiFlowItemVM | undefined) => item && horoscopeItem(chart, item.palaceIndex, item);
  return {
    decadal: ofPalace(decade),
    yearly: ofItem(yearly),
    smallLimit: ofPalace(limit),
    monthly: ofItem(monthly),
    daily: ofItem(daily),
    hourly: ofItem(hourly),
  };
}

/** The first years of a life, before its first decade, go from palace to palace. */
const CHILDHOOD = ["命宫", "财帛", "疾厄", "夫妻", "福德", "官禄"] as const;

/** The palace that rules an age; there is none before the birth and after the last decade. */
function decadalPalace(chart: FunctionalAstrolabe, age: number): FunctionalPalace | undefined {
  const ofChildhood = CHILDHOOD[age - 1];
  return (
    chart.palaces.find(({ decadalRange: [start, end] }) => start <= age && age <= end) ??
    (ofChildhood && getPalace(chart, ofChildhood))
  );
}

/** Everything that flows in a double hour, 0 being 子, of a day. */
export function horoscope(chart: FunctionalAstrolabe, day: WallTime, timeIndex: number): ActiveFlows {
  const { dayNumber } = Solar.fromYmd(day.year, day.month, day.day);
  const yearNumber = yearOn(chart, day);
  const monthly = itemOn(monthlyItems(chart, yearNumber), dayNumber);
  const daily = itemOn(dailyItems(monthly), dayNumber);
  return buildActiveFlows(chart, {
    yearly: yearlyItem(chart, yearNumber),
    monthly,
    daily,
    hourly: hourlyItems(daily)[timeIndex],
  });
}
