import type { FourPillars } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import { dayOf, type WallTime } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import type { TaiyiMethod } from "./method.ts";

/** What a moment is counted by. */
export interface Counted {
  readonly moment: WallTime;
  readonly pillars: FourPillars;
  readonly minutePillar: SixtyCycle;
  readonly lunar: { readonly year: number; readonly month: number; readonly day: number };
}

/** So many years had passed before the first of ours, by each school. */
const YEARS = [10_153_917, 1_936_557, 10_154_193, 10_153_917] as const;
/** So many days had passed before the first Julian day. */
const DAYS = 705_595_730;
/** Some schools begin so many days later. */
const LATER = 10_153_917;
/** Double hours that each school leaves out. */
const HOURS_BEFORE = [0, 8_489_659_680, 12 * LATER, 0] as const;

/** 积数: how many years, months, days, double hours or minutes have passed since the beginning of the count. */
export function accumulationOf(counted: Counted, { panStyle, algorithm }: TaiyiMethod): number {
  const { lunar } = counted;
  switch (panStyle) {
    case 1:
      return (YEARS[algorithm] + lunar.year - 1) * 12 + 2 + Math.abs(lunar.month);
    case 2:
      return days(counted, algorithm);
    case 3:
      return doubleHours(counted, algorithm);
    case 4:
      return minutes(counted, algorithm);
    default:
      return YEARS[algorithm] + lunar.year;
  }
}

function days({ moment, pillars, lunar }: Counted, algorithm: TaiyiMethod["algorithm"]): number {
  if (algorithm === 3) return Math.round((lunar.year - 423) * 12.368421052631579 * 29.5306 + lunar.day);
  const count = DAYS + dayOf(moment);
  return algorithm === 0 ? alignedTo(pillars[2], count) : count;
}

function doubleHours({ moment, pillars }: Counted, algorithm: TaiyiMethod["algorithm"]): number {
  const [, , day, hour] = pillars;
  if (algorithm === 3) return (day.index % 6) * 12 + (hour.index % 12) + 1;
  // 23:00 is the first hour of the next day.
  return (DAYS + dayOf(moment) - 1) * 12 + Math.floor((moment.hour + 1) / 2) + 1 - HOURS_BEFORE[algorithm];
}

/** The factors are those of the old rule, although a day has more minutes. */
function minutes({ moment, minutePillar }: Counted, algorithm: TaiyiMethod["algorithm"]): number {
  const before = algorithm === 1 || algorithm === 2 ? LATER : 0;
  const count = (DAYS + dayOf(moment) - before - 1) * 23 + moment.hour * 10_500 + moment.minute + 1;
  return alignedTo(minutePillar, count);
}

/** The next count that falls on the pillar. */
const alignedTo = (pillar: SixtyCycle, count: number) => count + modulo(pillar.index + 1 - count, 60);
