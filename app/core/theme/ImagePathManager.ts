import { AppTheme } from "./AppTheme.ts";

const folders: Readonly<Record<number, string>> = { 1: "mu", 3: "tu", 5: "shui" };

/** A picture exists in further variants only where it differs: for a colour theme, for the dark mode. */
export const ImagePathManager = {
  /** The paths to try under the current look, or in its other mode, the best one first. */
  getImagePathCandidates(path: string, isDark = AppTheme.isDarkMode): string[] {
    if (!path.startsWith("assets/")) return [path];
    const name = path.slice("assets/".length);
    const folder = folders[AppTheme.colorThemeType];
    const dark = isDark ? "dark/" : "";
    const themed = folder && `assets/${dark}theme/${folder}/${name}`;
    return [...new Set([...(themed ? [themed] : []), `assets/${dark}${name}`, path])];
  },
};
