import type { ColorKey } from "#app/core/theme/colors.ts";
import { MUTAGENS, type Mutagen, type ZiweiMutagenLayer } from "#engines/zuvra/index.ts";
import type { ZiweiChartDisplaySettings } from "./ZiweiChartDisplaySettings.ts";

const mutagenColors = {
  禄: "ziweiMutagenLu",
  权: "ziweiMutagenQuan",
  科: "ziweiMutagenKe",
  忌: "ziweiMutagenJi",
} as const satisfies Record<Mutagen, ColorKey>;

const layerColors = {
  natal: "ziweiMajorStarText",
  decadal: "ziweiDecadalAccent",
  yearly: "ziweiToughStarText",
  smallLimit: "ziweiSmallLimitAccent",
  monthly: "ziweiMonthlyAccent",
  daily: "ziweiDailyAccent",
  hourly: "ziweiHourlyAccent",
} as const satisfies Record<ZiweiMutagenLayer, ColorKey>;

const LETTERS = ["A", "B", "C", "D"] as const;

/** Colours as style sheets name them, and the letters of 四化. */
export const ZiweiVisuals = {
  colorOfMutagen: (mutagen: Mutagen) => `var(--${mutagenColors[mutagen]})`,
  colorOfLayer: (layer: ZiweiMutagenLayer) => `var(--${layerColors[layer]})`,
  sihuaPanSixiangText: (mutagen: Mutagen, panSixiang: ZiweiChartDisplaySettings["panSixiang"]) =>
    panSixiang === 2 ? mutagen : (LETTERS[MUTAGENS.indexOf(mutagen)] ?? ""),
};
