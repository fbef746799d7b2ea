import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";

/** Draws frame after frame, each for the milliseconds that have gone by. */
export function animate(draw: (elapsed: number) => void): Cancel {
  const start = platform.clock.now();
  let cancel: Cancel = () => {};
  const next = () => {
    cancel = platform.clock.nextFrame(next);
    draw(platform.clock.now() - start);
  };
  next();
  return () => cancel();
}
