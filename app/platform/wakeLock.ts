import type { Cancel } from "./clock.ts";

/** Keeps the screen from going dark by itself. */
export interface WakeLock {
  hold(): Cancel;
}

/** A browser lets go whenever the page is out of sight, so it is asked again when the user comes back. */
export const wakeLock: WakeLock = {
  hold() {
    let sentinel: WakeLockSentinel | undefined;
    let isWanted = true;
    const ask = async () => {
      if (document.visibilityState !== "visible") return;
      const given = await navigator.wakeLock?.request("screen").catch(() => undefined);
      if (isWanted) sentinel = given;
      else void given?.release();
    };
    void ask();
    document.addEventListener("visibilitychange", ask);
    return () => {
      isWanted = false;
      document.removeEventListener("visibilitychange", ask);
      void sentinel?.release();
    };
  },
};
