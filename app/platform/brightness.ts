import type { Cancel } from "./clock.ts";

/** Whether the device as a whole is set to a dark look. */
export interface Brightness {
  readonly isDark: boolean;
  onChange(listener: (isDark: boolean) => void): Cancel;
}

const darkness = () => matchMedia("(prefers-color-scheme: dark)");

export const brightness: Brightness = {
  get isDark() {
    return darkness().matches;
  },
  onChange(listener) {
    const query = darkness();
    const tell = () => listener(query.matches);
    query.addEventListener("change", tell);
    return () => query.removeEventListener("change", tell);
  },
};
