/*
 * Keeps time as a plain number and callbacks in a list, so that a test never waits for real delays
 * to run out. Repeats, waits and frames all go through `after`; `advance` moves the number from
 * one due timer to the next.
 */
import { type Clock, localTime } from "./clock.ts";

export interface FakeClock extends Clock {
  /** Lets time pass and runs what falls due, in order, with everything that follows from it. */
  advance(milliseconds: number): Promise<void>;
}

interface Timer {
  due: number;
  run: () => void;
}

/** A clock that stands still until a test moves it; by default 2024-05-01 10:15:42 in Beijing. */
export function fakeClock(start = 1_714_529_742_000, zone = 480): FakeClock {
  let now = start;
  let timers: Timer[] = [];
  // A real timeout of zero length: promise callbacks already queued run before it resolves.
  const settle = () => new Promise<void>((resolve) => setTimeout(resolve));

  const clock: FakeClock = {
    now: () => now,
    local: (moment = now) => localTime(moment, zone),
    after(milliseconds, run) {
      const timer = { due: now + Math.max(0, milliseconds), run };
      timers.push(timer);
      return () => {
        timers = timers.filter((other) => other !== timer);
      };
    },
    every(milliseconds, run) {
      let cancel = () => {};
      const next = () => {
        cancel = clock.after(milliseconds, () => {
          // Scheduled before `run`, so that a cancel from inside `run` hits the coming timer, not
          // the spent one.
          next();
          run();
        });
      };
      next();
      return () => cancel();
    },
    wait: (milliseconds) => new Promise((resolve) => clock.after(milliseconds, resolve)),
    nextFrame: (run) => clock.after(16, run),
    async advance(milliseconds) {
      const end = now + milliseconds;
      await settle();
      for (;;) {
        // Sorted anew each round, because callbacks may add timers; equal dues keep their order of
        // adding.
        const next = timers.toSorted((a, b) => a.due - b.due)[0];
        if (!next || next.due > end) break;
        timers = timers.filter((timer) => timer !== next);
        now = next.due;
        next.run();
        await settle();
      }
      now = end;
    },
  };
  return clock;
}
