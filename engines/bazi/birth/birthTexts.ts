import type { WallTime } from "#engines/localTime/index.ts";
import { type Lunar, Solar } from "#engines/lunar_calendar/index.ts";
import type { BirthChart } from "./birthChart.ts";
import type { FourPillars } from "./fourPillars.ts";
import { lunarDayName, lunarMonthName } from "./lunarNames.ts";

/** The birth in words: the lunar day and the double hour that are charted, and the solar time by the clock. */
export function birthTexts({ clock, moment, pillars }: Pick<BirthChart, "clock" | "moment" | "pillars">) {
  const { year, month, day } = lunarDayOf(moment, pillars);
  return {
    yinli: `${year}年${lunarMonthName(month)}${lunarDayName(day)} ${pillars[3].getEarthBranch()}时`,
    yangli: clockText(clock),
  };
}

/** 2001-05-20 10:30 */
export const clockText = (time: WallTime) => solarOf(time).toYmdHms().slice(0, -3);

/** The lunar day that the day pillar names: from 23:00 it is the next one already, when the chart counts days so. */
export function lunarDayOf(moment: WallTime, [, , day]: FourPillars): Lunar {
  const lunar = solarOf(moment).getLunar();
  return moment.hour === 23 && lunar.getDayInGanZhi() !== day.getName() ? lunar.next() : lunar;
}

export const solarOf = ({ year, month, day, hour, minute }: WallTime) =>
  Solar.fromYmdHms(year, month, day, hour, minute, 0);
