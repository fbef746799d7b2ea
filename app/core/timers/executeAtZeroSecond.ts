import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";

/** Runs at second 0 of every minute of the wall clock, from the next one on. */
export function executeAtZeroSecond(run: () => void): Cancel {
  let cancelled = false;
  let stop: Cancel;
  const schedule = () => {
    const { second, millisecond } = platform.clock.local();
    stop = platform.clock.after(60_000 - second * 1000 - millisecond, () => {
      try {
        run();
      } catch (error) {
        platform.log(`❌ 整分任务失败: ${error}`);
      }
      if (!cancelled) schedule();
    });
  };
  schedule();
  return () => {
    cancelled = true;
    stop();
  };
}
