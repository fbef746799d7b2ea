import type { Cancel } from "./clock.ts";

/** Resumed: in front and in use. Paused: out of sight. Detached: on its way to its end. */
export type AppState = "resumed" | "inactive" | "hidden" | "paused" | "detached";

export interface Lifecycle {
  readonly state: AppState;
  onChange(listener: (state: AppState) => void): Cancel;
  /** Begins anew, with the same pages. */
  restart(): void;
  /** Ends the app. */
  exit(): void;
}

/** A browser knows only whether the page can be seen. */
export const lifecycle: Lifecycle = {
  get state() {
    return document.visibilityState === "visible" ? "resumed" : "paused";
  },
  onChange(listener) {
    const see = () => listener(lifecycle.state);
    const leave = () => listener("detached");
    document.addEventListener("visibilitychange", see);
    addEventListener("pagehide", leave);
    return () => {
      document.removeEventListener("visibilitychange", see);
      removeEventListener("pagehide", leave);
    };
  },
  restart: () => location.reload(),
  exit() {
    // Browsers close only the windows that a script opened; any other one shows that the app has ended.
    window.close();
    location.replace("/exit.html");
  },
};
