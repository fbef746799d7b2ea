import { J2000, toDayNumber } from "#engines/civilCalendar/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { BEIJING, dtT } from "../deltaT.ts";

export interface Instant {
  /** Days from J2000 as the Earth turns, for what depends on the horizon. */
  readonly day: number;
  /** Julian centuries from J2000 on the uniform scale, by which the heavens move. */
  readonly t: number;
}

/** What the clocks in Beijing show then. */
export function instantOf({ year, month, day, hour, minute, second, millisecond = 0 }: WallTime): Instant {
  const ofDay = (hour + (minute + (second + millisecond / 1000) / 60) / 60) / 24;
  return instantAt(toDayNumber(year, month, day) - J2000 - 0.5 + ofDay - BEIJING);
}

export const instantAt = (day: number): Instant => ({ day, t: (day + dtT(day)) / 36525 });
