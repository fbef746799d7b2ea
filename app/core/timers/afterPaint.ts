import { platform } from "#app/platform/platform.ts";

/** Runs when the next picture stands on the screen: for what a tap sets off but need not wait for. */
export const afterPaint = (run: () => void) => void platform.clock.nextFrame(() => void platform.clock.after(0, run));
