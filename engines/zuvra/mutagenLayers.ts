import type { ZiweiFlowSelection } from "./buildFlowBundle.ts";
import type { ZiweiChartVM } from "./buildFromArchive.ts";
import type { FunctionalAstrolabe } from "./FunctionalAstrolabe.ts";
import { isChildhood } from "./flowItems.ts";
import type { HoroscopeItem } from "./HoroscopeItem.ts";
import type { HeavenlyStemName, Mutagen, StarName } from "./names.ts";

/** The layers of a chart with the letters that name them: 年命 is the year's 命宫, 年禄 its 禄存. */
export const LAYER_LETTERS = {
  natal: "本",
  decadal: "大",
  yearly: "年",
  smallLimit: "小",
  monthly: "月",
  daily: "日",
  hourly: "时",
} as const;
export type ZiweiMutagenLayer = keyof typeof LAYER_LETTERS;
export type FlowLayer = Exclude<ZiweiMutagenLayer, "natal">;

const layers = Object.keys(LAYER_LETTERS) as readonly ZiweiMutagenLayer[];

/** The chart shows the transformations of four neighbouring layers at a time. */
const windowFrom = (first: number) => layers.slice(first, first + 4);

/** The layers around a chosen one. */
export const mutagenLayersForSelection = (layer: ZiweiMutagenLayer) =>
  windowFrom(Math.min(Math.max(layers.indexOf(layer) - 1, 0), 3));

/** The layers that go with what is chosen, as long as nobody chose a layer. */
export function automaticMutagenLayers(selection: ZiweiFlowSelection): readonly ZiweiMutagenLayer[] {
  const { decadal, yearly, monthly, daily, hourly } = selection;
  if (hourly) return windowFrom(3);
  if (daily) return windowFrom(2);
  if (monthly) return windowFrom(1);
  if (yearly) return windowFrom(0);
  return decadal && !isChildhood(decadal) ? ["natal", "decadal"] : [];
}

/** 日干四化: what the stem of the birth's day transforms. */
export const dayMutagens = ({ config, jieqiFourPillars }: ZiweiChartVM): ReadonlyMap<StarName, Mutagen> =>
  config.mutagens[jieqiFourPillars[2].charAt(0) as HeavenlyStemName];

/** What a part of a life transforms: by 1 its own stem, 2 the stem of the palace in which its 命宫 is. */
export function flowMutagens(
  chart: FunctionalAstrolabe,
  flow: HoroscopeItem,
  liunianSihuaType: number,
): ReadonlyMap<StarName, Mutagen> {
  const { heavenlyStem } = (liunianSihuaType === 2 && chart.palaces[flow.palaceIndex]) || flow;
  return chart.config.mutagens[heavenlyStem];
}
