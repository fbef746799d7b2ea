import type { Birth, BirthChart, FourPillars, Term } from "#engines/bazi/index.ts";
import type { Branch } from "#engines/calendarNames.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import type { Lunar } from "#engines/lunar_calendar/index.ts";
import type { HouseName, StarName } from "./names.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

export interface ZhengyuBirth extends Birth {
  /** Degrees north, when the place is known. */
  readonly latitude?: number | undefined;
  /** Given in place of a time. */
  readonly pillars?: FourPillars | undefined;
}

/** Where a degree lies. */
export interface Spot {
  /** 0 to 360 on the ecliptic; with 赤道星距 on the equator. */
  readonly longitude: number;
  readonly mansion: string;
  readonly inMansion: number;
  readonly palace: Branch;
  readonly inPalace: number;
}

/** 伏: lost in the light of the sun, 留: standing still, 速 and 迟: fast and slow, 逆: going back. */
export type Motion = "" | "伏" | "留" | "速" | "迟" | "逆";

export interface Star extends Spot {
  readonly name: StarName;
  readonly motion: Motion;
  /** What it stands for by the stems and branches of its moment: 天权, 劫财 … */
  readonly labels: readonly string[];
  readonly house: HouseName;
}

export interface NatalStar extends Star {
  /** 殿 垣 庙 旺 乐 喜 怒 */
  readonly dignities: readonly string[];
  /** The stars in mansions of the same luminary. */
  readonly companions: readonly StarName[];
}

export type ShenshaOfBranches = Readonly<Record<Branch, readonly string[]>>;

export interface House {
  readonly name: HouseName;
  readonly start: number;
  readonly centre: number;
}

/** The years of life that a palace rules. */
export interface LifePeriod {
  readonly name: HouseName;
  readonly palace: Branch;
  /** A year of the calendar, with its fraction. */
  readonly start: number;
  readonly years: number;
}

export interface ZhengyuChart extends BirthChart {
  readonly gender: number;
  readonly rules: ZhengyuRules;
  readonly lunar: Lunar;
  /** The place that the horizon is that of. */
  readonly horizon: { readonly longitude: number; readonly latitude: number };
  /** The last solar term before the birth and the first one after it. */
  readonly terms: readonly [Term, Term];
  /** On the day of the birth, in the time that the chart goes by. */
  readonly rises: {
    readonly sunrise?: WallTime | undefined;
    readonly sunset?: WallTime | undefined;
    readonly moonrise?: WallTime | undefined;
    readonly moonset?: WallTime | undefined;
  };
  readonly isDay: boolean;
  readonly stars: readonly NatalStar[];
  readonly life: Spot;
  readonly body: Spot;
  /** Where the 12 palaces begin, from 戌 on. */
  readonly palaceStarts: readonly number[];
  /** Where the 28 mansions begin, from 壁 on. */
  readonly mansionStarts: readonly number[];
  /** With 明极分宫制 alone; otherwise each palace is a house. */
  readonly houses?: readonly House[] | undefined;
  /** The star that rules a palace, and the mansion that it stands in. */
  readonly governors: Readonly<Record<Branch, { readonly star: StarName; readonly mansion: string }>>;
  readonly shensha: ShenshaOfBranches;
  readonly patterns: { readonly good: readonly string[]; readonly bad: readonly string[] };
  /** 童限, the years before the periods, and when they are over by the clock of the birth. */
  readonly child: { readonly years: number; readonly end: WallTime };
  readonly periods: readonly LifePeriod[];
  /** How much of the year was over at the birth, 0 to 1. */
  readonly yearGone: number;
  /** Twelve times ten years. */
  readonly luck: readonly { readonly pillar: SixtyCycle; readonly year: number; readonly age: number }[];
}

/** What a later moment adds to a chart. */
export interface ZhengyuFlow {
  readonly pillars: FourPillars;
  readonly lunar: Lunar;
  readonly stars: readonly Star[];
  readonly shensha: ShenshaOfBranches;
  /** 化曜: which star is what at the birth and at the later moment. */
  readonly table: readonly (readonly [label: string, natal: StarName, flow: StarName])[];
  readonly age: number;
  readonly exactAge: number;
  readonly smallLimit: Branch;
  readonly monthLimit: Branch;
  readonly flyingLimit: Branch;
  /** Which of the periods runs, 0 being that of the life palace. */
  readonly period: number;
  /** The place among the periods, 30 to each. */
  readonly scale: number;
  readonly limit: Spot;
  /** The stars of the birth that the limit touches. */
  readonly touched: readonly StarName[];
}
