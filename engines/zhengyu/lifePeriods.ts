import { later } from "#engines/localTime/index.ts";
import type { Lunar } from "#engines/lunar_calendar/index.ts";
import { modulo } from "#engines/modulo.ts";
import { toPalaces } from "./frame.ts";
import { HOUSES, PALACES } from "./names.ts";
import type { LifePeriod, ZhengyuChart } from "./ZhengyuChart.ts";

const DAY = 86_400_000;
const YEAR = 365.2422;

type Parts = Pick<ZhengyuChart, "clock" | "moment" | "lunar" | "life" | "palaceStarts" | "mansionStarts" | "rules">;

/** The Sun's share of its palace adds up to ten years to nine or ten. */
export function childOf({ clock, rules, ...frame }: Parts, sun: number): ZhengyuChart["child"] {
  const isLong = rules.tongxian === 1 || (rules.tongxian === 2 && sun >= 180);
  const years = (isLong ? 10 : 9) + 10 * (toPalaces(frame, sun) % 1);
  return { years, end: later(clock, Math.round(years * YEAR * DAY)) };
}

/** The years of the other periods. */
const LATER_YEARS = [10, 11, 15, 8, 7, 11, 4.5, 4.5, 4.5, 5, 5];

const monthsGone = (lunar: Lunar) => Math.abs(lunar.getMonth()) - 1;

export const yearGoneOf = (lunar: Lunar): number =>
  monthsGone(lunar) / 12 + (lunar.getDay() - 1) / (lunar.getMonth() < 0 ? 386 : 355);

/** From the life palace on against the longitudes. By lunar years the first one also counts what of its year was over. */
export function periodsOf({ lunar, moment, life, rules }: Parts, childYears: number): LifePeriod[] {
  const isLunar = rules.suishu === 0;
  const first = childYears + (isLunar ? monthsGone(lunar) / 12 + (lunar.getDay() - 1) / YEAR : 0);
  let next = isLunar ? lunar.getYear() : moment.year + (moment.month - 1) / 12 + moment.day / YEAR;
  return [first, ...LATER_YEARS].map((years, i) => {
    const start = next;
    next += years;
    return {
      name: HOUSES[modulo(-i, 12)] as LifePeriod["name"],
      palace: PALACES[modulo(PALACES.indexOf(life.palace) - i, 12)] as LifePeriod["palace"],
      start,
      years,
    };
  });
}

/** A number of years since the birth as a place among the periods, each of which counts 30. After the last they begin anew. */
export function scaleOf({ child }: Pick<ZhengyuChart, "child">, years: number): number {
  const lengths = [child.years, ...LATER_YEARS];
  let rest = modulo(
    years,
    lengths.reduce((sum, length) => sum + length),
  );
  let period = 0;
  for (const length of lengths) {
    if (rest < length) return 30 * (period + rest / length);
    rest -= length;
    period++;
  }
  return 0;
}
