import { lunarMonthName, termAt } from "#engines/bazi/index.ts";
import { Lunar, type LunarMonth, LunarYear, Solar } from "#engines/lunar_calendar/index.ts";
import { monthPalaceIndex } from "./douBranch.ts";
import type { FunctionalAstrolabe } from "./FunctionalAstrolabe.ts";
import { shown, type ZiweiFlowItemVM } from "./flowItems.ts";
import { monthPillar, yearPillar } from "./pillar.ts";

/** The months of a year, by the solar terms or by the moon. A leap month has two halves. */
export const monthlyItems = (chart: FunctionalAstrolabe, year: number): readonly ZiweiFlowItemVM[] =>
  chart.config.monthBasis === 1
    ? Array.from({ length: 12 }, (_, place) => solarTermMonth(chart, year, place + 1))
    : LunarYear.fromYear(year)
        .getMonthsInYear()
        .flatMap((month) => (month.month > 0 ? [lunarMonth(chart, month)] : leapMonth(chart, month)));

/** What flows in a month of a year; the thirteenth is the first of the next year. */
function flowOf(chart: FunctionalAstrolabe, year: number, month: number) {
  const isNextYear = month > 12;
  const pillar = yearPillar(isNextYear ? year + 1 : year);
  const number = isNextYear ? 1 : month;
  return {
    level: "monthly" as const,
    palaceIndex: monthPalaceIndex(chart, pillar.earthlyBranch, number),
    ...shown(monthPillar(pillar, number)),
  };
}

/** It begins at the moment of its term. */
function solarTermMonth(chart: FunctionalAstrolabe, year: number, month: number): ZiweiFlowItemVM {
  const startDate = startOfSolarMonth(year, month);
  const dayCount = startOfSolarMonth(year, month + 1).dayNumber - startDate.dayNumber;
  return { ...flowOf(chart, year, month), label: lunarMonthName(month), startDate, dayCount };
}

function startOfSolarMonth(year: number, month: number): Solar {
  const { time } = termAt(24 * year + 2 * month + 1);
  return Solar.fromYmdHms(time.year, time.month, time.day, time.hour, time.minute, 0);
}

const lunarMonth = (chart: FunctionalAstrolabe, { year, month, dayCount }: LunarMonth): ZiweiFlowItemVM => ({
  ...flowOf(chart, year, month),
  label: lunarMonthName(month),
  startDate: Lunar.fromYmd(year, month, 1).solar,
  dayCount,
});

/** Each half flows as the month before it or as the next one. */
function leapMonth(chart: FunctionalAstrolabe, { year, month, dayCount }: LunarMonth): readonly ZiweiFlowItemVM[] {
  const { leapMonthBoundary } = chart.config;
  const before = -month;
  const next = before + 1;
  const label = lunarMonthName(month);
  return [
    {
      ...flowOf(chart, year, leapMonthBoundary === 3 ? next : before),
      label,
      leapHalfLabel: "（上）",
      startDate: Lunar.fromYmd(year, month, 1).solar,
      dayCount: 15,
    },
    {
      ...flowOf(chart, year, leapMonthBoundary === 2 ? before : next),
      label,
      leapHalfLabel: "（下）",
      startDate: Lunar.fromYmd(year, month, 16).solar,
      dayCount: dayCount - 15,
    },
  ];
}
