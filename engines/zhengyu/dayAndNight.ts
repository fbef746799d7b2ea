import { type Horizon, instantOf, isSunUp, risesAfter } from "#engines/astronomy/index.ts";
import type { Branch } from "#engines/calendarNames.ts";
import { later, type WallTime } from "#engines/localTime/index.ts";
import type { Spot, ZhengyuChart } from "./ZhengyuChart.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

const HOUR = 3_600_000;

/** A birth by the time of its chart and by that of Beijing. */
interface Times extends Pick<ZhengyuChart, "moment" | "pillars"> {
  readonly beijing: WallTime;
}

const hoursOf = ({ hour, minute, second, millisecond = 0 }: WallTime) =>
  hour + (minute + (second + millisecond / 1000) / 60) / 60;

/** When Sun and Moon rise and set after the midnight before the birth, in the time that the chart goes by. */
export function risesOf({ moment, beijing }: Times, horizon: Horizon): ZhengyuChart["rises"] {
  const sinceMidnight = hoursOf(moment) * HOUR;
  const midnight = later(moment, -sinceMidnight);
  const start = instantOf(later(beijing, -sinceMidnight));
  const told = (hours: number | undefined) =>
    hours === undefined ? undefined : later(midnight, Math.round(hours * HOUR));
  const [sun, moon] = [risesAfter("日", start, horizon), risesAfter("月", start, horizon)];
  return { sunrise: told(sun.rise), sunset: told(sun.set), moonrise: told(moon.rise), moonset: told(moon.set) };
}

/** Whether somebody is born by day: the Sun is up then, or in the middle of the double hour; or the hour itself decides. */
export function isBornByDay({ moment, beijing, pillars }: Times, horizon: Horizon, { zhouye }: ZhengyuRules): boolean {
  const hour = pillars[3].index % 12;
  if (zhouye === 2) return hour >= 3 && hour <= 8;
  const pastMiddle = ((hoursOf(moment) + 1) % 2) - 1;
  return isSunUp(instantOf(zhouye === 1 ? later(beijing, -pastMiddle * HOUR) : beijing), horizon);
}

/** Where the luminary of a birth stands: the Sun by day, the Moon by night. */
export const luminaryPalace = ({ stars, isDay }: Pick<ZhengyuChart, "stars" | "isDay">): Branch =>
  (stars.find(({ name }) => name === (isDay ? "日" : "月")) as Spot).palace;
