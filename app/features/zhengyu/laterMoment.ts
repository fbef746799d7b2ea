import { later, type WallTime } from "#engines/localTime/index.ts";

const DAY = 86_400_000;

/** How far a moment is moved on; a month has thirty days. */
export interface Step {
  readonly years?: number;
  readonly days?: number;
}

/** Nothing where charts end. Where a year has no 29 February, the day after the 28th stands in. */
export function stepped(time: WallTime, { years = 0, days = 0 }: Step): WallTime | undefined {
  const moved = later({ ...time, year: time.year + years }, days * DAY);
  return moved.year > 0 && moved.year < 2200 ? moved : undefined;
}
