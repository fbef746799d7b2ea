import type { ColorThemePalette } from "./AppColorTheme.ts";
import { type ColorKey, colors } from "./colors.ts";

export type ColorSet = Readonly<Record<ColorKey, string>> & {
  /** The series of the comparison's radar chart, in their order. */
  readonly hepanRadarSeriesPalette: readonly string[];
  /** Where the picture behind the top of the pages begins. */
  readonly statusBar: string;
};

const series = ["#5bc20c", "#925d49", "#e6a40d", "#1078c8", "#ea6858"];
const violet = "#8e24aa";

export const AppThemeData = {
  light: (palette: ColorThemePalette): ColorSet => ({
    ...colorsOf(0, palette),
    // The blue theme's own colour is one of the others.
    hepanRadarSeriesPalette: [palette[0], ...series.map((color) => (color === palette[0] ? violet : color))],
    statusBar: mix(palette[0], palette[3], 0.3),
  }),

  dark: (palette: ColorThemePalette): ColorSet => ({
    ...colorsOf(1, palette),
    hepanRadarSeriesPalette: ["#ea6b62", "#12a96e", "#b58a5f", "#ca7c31", "#4397e2", "#d64964"],
    statusBar: mix("#141414", palette[2], 0.5),
  }),
};

function colorsOf(mode: 0 | 1, palette: ColorThemePalette) {
  const resolved = Object.entries(colors).map(([key, values]) => {
    const value = values[mode];
    return [key, typeof value === "number" ? palette[value - 1] : value];
  });
  return Object.fromEntries(resolved) as Record<ColorKey, string>;
}

/** A colour under another one that covers this part of it. */
function mix(color: string, cover: string, part: number): string {
  const shares = [1, 3, 5].map((start) => {
    const [below = 0, above = 0] = [color, cover].map((each) => Number.parseInt(each.slice(start, start + 2), 16));
    return Math.round(below + (above - below) * part);
  });
  return `rgb(${shares.join(", ")})`;
}
