import { lunarDayName } from "#engines/bazi/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { type FunctionalAstrolabe, getPalace } from "./FunctionalAstrolabe.ts";
import { EARTHLY_BRANCHES } from "./names.ts";
import { fixEarthlyBranchIndex, fixIndex } from "./palaceIndex.ts";
import { type Pillar, pillarAt, yearPillar } from "./pillar.ts";

export type ZiweiFlowLevel = "decadal" | "yearly" | "monthly" | "daily" | "hourly";

/** A part of a life that can be chosen: a decade, a year, a month, a day or a double hour. */
export interface ZiweiFlowItemVM extends Pillar {
  readonly level: ZiweiFlowLevel;
  /** Where 命宫 is meanwhile. */
  readonly palaceIndex: number;
  /** 童限, 3-12, 2025, 闰六月, 初一 or 子时. */
  readonly label: string;
  /** Stem and branch, where they are shown. */
  readonly ganZhi?: string | undefined;
  readonly startDate: Solar;
  /** The age in this year. */
  readonly age?: number;
  /** The number of this double hour, 0 for 子. */
  readonly timeIndex?: number;
  /** Which half of a leap month this is. */
  readonly leapHalfLabel?: "（上）" | "（下）";
  /** The days of this month. */
  readonly dayCount?: number;
}

/** Whether both tell of the same time; rows are made anew all the time. */
export const isSameFlowItem = (one: ZiweiFlowItemVM | undefined, other: ZiweiFlowItemVM | undefined): boolean =>
  one !== undefined &&
  one.level === other?.level &&
  one.startDate.moment === other.startDate.moment &&
  one.timeIndex === other.timeIndex;

/** The years before the first decade. */
export const isChildhood = (item: ZiweiFlowItemVM | undefined): boolean => item?.label === "童限";

export const shown = ({ heavenlyStem, earthlyBranch }: Pillar) => ({
  heavenlyStem,
  earthlyBranch,
  ganZhi: heavenlyStem + earthlyBranch,
});

/** 童限 and the twelve decades. */
export function decadalItems(chart: FunctionalAstrolabe): readonly ZiweiFlowItemVM[] {
  const birth = chart.lunarDate;
  const { index, heavenlyStem, earthlyBranch } = getPalace(chart, "命宫");
  const decades = chart.palaces.map((palace) => ({
    level: "decadal" as const,
    palaceIndex: palace.index,
    ...shown(palace),
    label: palace.decadalRange.join("-"),
    startDate: Solar.fromYmd(birth.year + palace.decadalRange[0] - 1, 1, 1),
  }));
  decades.sort((one, other) => one.startDate.year - other.startDate.year);
  return [
    { level: "decadal", palaceIndex: index, heavenlyStem, earthlyBranch, label: "童限", startDate: birth.solar },
    ...decades,
  ];
}

/** The decade that a year belongs to, or 童限. */
export const decadalItemOf = (chart: FunctionalAstrolabe, year: ZiweiFlowItemVM): ZiweiFlowItemVM =>
  decadalItems(chart).findLast(
    (decadal) => isChildhood(decadal) || decadal.startDate.year <= year.startDate.year,
  ) as ZiweiFlowItemVM;

/** The years of a decade or of 童限. */
export function yearlyItems(chart: FunctionalAstrolabe, decadal: ZiweiFlowItemVM): readonly ZiweiFlowItemVM[] {
  const [start, end] = isChildhood(decadal)
    ? [1, getPalace(chart, "命宫").decadalRange[0] - 1]
    : (chart.palaces[decadal.palaceIndex]?.decadalRange ?? [1, 0]);
  return Array.from({ length: end - start + 1 }, (_, place) =>
    yearlyItem(chart, chart.lunarDate.year + start + place - 1),
  );
}

export function yearlyItem(chart: FunctionalAstrolabe, year: number): ZiweiFlowItemVM {
  const pillar = yearPillar(year);
  return {
    level: "yearly",
    palaceIndex: fixEarthlyBranchIndex(pillar.earthlyBranch),
    ...shown(pillar),
    label: String(year),
    startDate: Solar.fromYmd(year, 1, 1),
    age: year - chart.lunarDate.year + 1,
  };
}

/** The days of a month. */
export function dailyItems(month: ZiweiFlowItemVM): readonly ZiweiFlowItemVM[] {
  const { startDate, dayCount = 0, leapHalfLabel } = month;
  const first = Solar.fromYmd(startDate.year, startDate.month, startDate.day);
  const palaceIndex = month.palaceIndex + (leapHalfLabel === "（下）" ? 15 : 0);
  return Array.from({ length: dayCount }, (_, place) => {
    const date = first.nextDay(place);
    return {
      level: "daily",
      palaceIndex: fixIndex(palaceIndex + place),
      ...shown(pillarAt(cycleDay(date))),
      label: lunarDayName(date.getLunar().day),
      startDate: date,
    };
  });
}

/** The double hours of a day. */
export const hourlyItems = ({ palaceIndex, startDate }: ZiweiFlowItemVM): readonly ZiweiFlowItemVM[] =>
  EARTHLY_BRANCHES.map((branch, timeIndex) => ({
    level: "hourly",
    palaceIndex: fixIndex(palaceIndex + timeIndex),
    ...shown(pillarAt(cycleDay(startDate) * 12 + timeIndex)),
    label: `${branch}时`,
    startDate,
    timeIndex,
  }));

/** A day's place in the cycle of sixty. */
const cycleDay = ({ dayNumber }: Solar) => dayNumber - 11;
