import type { Cancel } from "./clock.ts";

/** How the device is moved. */
export interface Motion {
  /** Whether the app may feel it. Some browsers ask the user, and do so only within a tap. */
  request(): Promise<boolean>;
  /**
   * Tells the acceleration in m/s², gravity taken off, many times a second. Where there is no sensor, or the connection
   * is not safe, it never tells anything.
   */
  onMove(listener: (acceleration: number) => void): Cancel;
}

export const motion: Motion = {
  async request() {
    const events = globalThis.DeviceMotionEvent as unknown as { requestPermission?(): Promise<string> } | undefined;
    if (!events) return false;
    const answer = await events.requestPermission?.().catch(() => "denied");
    return answer === undefined || answer === "granted";
  },
  onMove(listener) {
    const feel = ({ acceleration }: DeviceMotionEvent) => {
      const { x, y, z } = acceleration ?? {};
      // A browser without a sensor may send one event with nothing in it.
      if (typeof x === "number") listener(Math.hypot(x, y ?? 0, z ?? 0));
    };
    addEventListener("devicemotion", feel);
    return () => removeEventListener("devicemotion", feel);
  },
};
