/**
 * Seven colours that the keys of the colour table refer to by number: 1 is the accent in light mode, 2 in dark mode,
 * 7 is golden and can be read on the accent.
 */
export type ColorThemePalette = readonly [string, string, string, string, string, string, string];

const red: ColorThemePalette = ["#aa443d", "#e2776e", "#76342f", "#5a0401", "#6f1f0c", "#943e38", "#f4a91f"];

export const palettes: Readonly<Record<number, ColorThemePalette>> = {
  1: ["#4c9d68", "#4aa580", "#318262", "#015a1a", "#365938", "#12a96e", "#fff0c4"],
  2: red,
  3: ["#c49732", "#c4942f", "#9f7414", "#5c4209", "#6a4214", "#9f7414", "#fff0c4"],
  5: ["#1078c8", "#4b9be3", "#1776c3", "#013c5a", "#0b4364", "#1776c3", "#fff0c4"],
};

export const AppColorTheme = {
  /** Types that do not exist are shown in red. */
  palette: (type: number): ColorThemePalette => palettes[type] ?? red,

  /** The swatch that stands for a colour theme where one is chosen. */
  previewColor: (type: number): string => AppColorTheme.palette(type)[0],
};
