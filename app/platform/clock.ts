/** A moment as the wall clock shows it. */
export interface LocalTime {
  year: number;
  month: number;
  day: number;
  hour: number;
  minute: number;
  second: number;
  millisecond: number;
  /** Minutes that the wall clock is ahead of UTC: 480 in Beijing. */
  zone: number;
}

export type Cancel = () => void;

/** The only source of time; whatever waits, waits here, so that tests never do. */
export interface Clock {
  /** Milliseconds since 1970. */
  now(): number;
  /** The wall clock's fields at a moment, by default now. */
  local(moment?: number): LocalTime;
  after(milliseconds: number, run: () => void): Cancel;
  every(milliseconds: number, run: () => void): Cancel;
  wait(milliseconds: number): Promise<void>;
  nextFrame(run: () => void): Cancel;
}

export function localTime(moment: number, zone: number): LocalTime {
  const shifted = new Date(moment + zone * 60_000);
  return {
    year: shifted.getUTCFullYear(),
    month: shifted.getUTCMonth() + 1,
    day: shifted.getUTCDate(),
    hour: shifted.getUTCHours(),
    minute: shifted.getUTCMinutes(),
    second: shifted.getUTCSeconds(),
    millisecond: shifted.getUTCMilliseconds(),
    zone,
  };
}

export const clock: Clock = {
  now: () => Date.now(),
  local: (moment = Date.now()) => localTime(moment, 0 - new Date(moment).getTimezoneOffset()),
  after(milliseconds, run) {
    const timer = setTimeout(run, milliseconds);
    return () => clearTimeout(timer);
  },
  every(milliseconds, run) {
    const timer = setInterval(run, milliseconds);
    return () => clearInterval(timer);
  },
  wait: (milliseconds) => new Promise((resolve) => setTimeout(resolve, milliseconds)),
  nextFrame(run) {
    const frame = requestAnimationFrame(run);
    return () => cancelAnimationFrame(frame);
  },
};
