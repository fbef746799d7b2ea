import { text } from "#app/core/i18n/t.ts";
import type { DaYunModel, LiuDhmItem, LiuNianModel, LiuYueItem } from "#contract/analysis.ts";
import type { HeChongItem } from "#contract/heChong.ts";

/** Ten years, a year, a month, a day, a double hour or ten minutes as a column of its strip. */
export interface Period {
  /** 2025, 立春, 4/8 or 23:00. */
  readonly label: string;
  /** Small print below the label, and below the pillar. */
  readonly date?: string;
  readonly notes?: readonly string[];
  readonly tianGan: string;
  readonly diZhi: string;
  /** Stands in place of the pillar. */
  readonly name?: string | undefined;
  /** What stem and branch are to the day stem. */
  readonly shiShenList: readonly string[];
  readonly xingYun: string;
  /** The pillars of the birth and its luck that this one meets as a whole. */
  readonly heChongList: readonly HeChongItem[];
  readonly shenSha?: readonly string[] | undefined;
  /** In the year in which ten years of luck begin or end: 运起 or 运止, "" for their other months. */
  readonly luck?: string | undefined;
}

/** 987 is 0987. */
export const yearLabel = (year: number): string => String(year).padStart(4, "0");

export const luckPeriods = (periods: readonly DaYunModel[]): readonly Period[] =>
  periods.map(({ startYear, age, ganZhiList = [], shiShenList = [], heChongList = [], xingYun, isXiaoYun }) => ({
    ...{ label: yearLabel(startYear), notes: [age], shiShenList, heChongList },
    // Small luck has another pillar each year, so nothing of a single one stands here.
    ...(isXiaoYun === 1
      ? { name: text("小运"), tianGan: "", diZhi: "", xingYun: "" }
      : { tianGan: ganZhiList[0] ?? "", diZhi: ganZhiList[1] ?? "", xingYun }),
  }));

export const yearPeriods = (years: readonly LiuNianModel[]): readonly Period[] =>
  years.map(({ year, age, tianGan, diZhi, zhu, xiaoYun, shiShenList = [], heChongList = [] }) => ({
    ...{ label: yearLabel(year), notes: xiaoYun ? [xiaoYun, age] : [age], tianGan, diZhi, shiShenList, heChongList },
    xingYun: zhu?.xingYun ?? "",
  }));

export function monthPeriods(months: readonly LiuYueItem[]): readonly Period[] {
  const begins = months.findIndex(({ yunQi }) => yunQi);
  const ends = months.findIndex(({ yunZhi }) => yunZhi);
  const isInLuck = (place: number) => (ends < 0 ? begins >= 0 && place >= begins : place <= ends);
  return months.map(({ jieQi, dateTime, yunQi, yunZhi, ...pillar }, place) => ({
    ...pillar,
    label: jieQi,
    date: dateTime,
    luck: isInLuck(place) ? (yunZhi ?? yunQi ?? "") : undefined,
  }));
}

export const timePeriods = (times: readonly LiuDhmItem[]): readonly Period[] =>
  times.map(({ dateTime, ...pillar }) => ({ ...pillar, label: dateTime }));
