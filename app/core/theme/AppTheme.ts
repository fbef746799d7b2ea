import { autorun, computed, makeAutoObservable } from "mobx";
import { AppColorTheme } from "./AppColorTheme.ts";
import { AppThemeData, type ColorSet } from "./AppThemeData.ts";
import type { ColorKey } from "./colors.ts";

export type ThemeMode = "light" | "dark" | "system";

/**
 * How the app looks at this moment. Style sheets take their colours from the variables of colors.css, which follow
 * the attributes written below; canvases and charts ask here, and are drawn anew when the answer changes.
 */
class Theme {
  mode: ThemeMode = "light";
  /** Whether the device is in dark mode; it counts while the mode is "system". */
  isSystemDark = false;
  colorThemeType = 2;

  constructor() {
    makeAutoObservable(this, { colors: computed({ keepAlive: true }), color: false });
  }

  get isDarkMode(): boolean {
    return this.mode === "system" ? this.isSystemDark : this.mode === "dark";
  }

  get colors(): ColorSet {
    const palette = AppColorTheme.palette(this.colorThemeType);
    return this.isDarkMode ? AppThemeData.dark(palette) : AppThemeData.light(palette);
  }

  color(key: ColorKey): string {
    return this.colors[key];
  }
}

export const AppTheme = new Theme();

if (typeof document !== "undefined") {
  autorun(() => {
    const { dataset } = document.documentElement;
    dataset.mode = AppTheme.isDarkMode ? "dark" : "light";
    dataset.color = String(AppTheme.colorThemeType);
    // The phone's own bar goes on where the page ends.
    document.querySelector("meta[name=theme-color]")?.setAttribute("content", AppTheme.colors.statusBar);
  });
}
