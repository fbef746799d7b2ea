import { later, SolarTimeCalculator, type WallTime, zoneOffset } from "#engines/localTime/index.ts";

/** A birth, as far as its moment goes. */
export interface Birth {
  /** What the clocks of the place showed. */
  readonly clock: WallTime;
  /** The time zone of the place. All of China but Shanghai, whose clocks went their own way in the war, is Asia/Chongqing. */
  readonly zone: string;
  /** Degrees east, when the place is known. */
  readonly longitude?: number | undefined;
  /** Whether summer time is taken off. */
  readonly summerTime: boolean;
  /** Whether the sun over the place counts instead of the clock. */
  readonly trueSolarTime: boolean;
}

/** How many minutes the birth's clock was ahead of UTC. Nothing while each town still went by its own sun. */
export function clockOffset({ clock, zone, summerTime }: Birth): number | undefined {
  const offset = zoneOffset(zone, clock);
  return offset && offset.standard + (summerTime ? offset.summer : 0);
}

/** The same instant as clocks in Beijing have it without summer time. All calendars give the solar terms in that time. */
export function beijingTime(birth: Birth): WallTime {
  const { clock, longitude = 120 } = birth;
  const ahead = clockOffset(birth) ?? 4 * longitude;
  return ahead === 480 ? clock : later(clock, Math.round((480 - ahead) * 60_000));
}

/** The moment that a birth is charted for: without summer time, and by the sun if that is asked for. */
export function birthMoment(birth: Birth): WallTime {
  const { clock, zone, longitude, summerTime, trueSolarTime } = birth;
  const offset = zoneOffset(zone, clock);
  if (!offset) return clock;
  const standard = summerTime && offset.summer ? later(clock, -offset.summer * 60_000) : clock;
  if (!trueSolarTime || longitude === undefined) return standard;
  return SolarTimeCalculator.calculateTrueSolarTime(standard, longitude, offset.standard / 60);
}
