export { type ActiveFlows, buildActiveFlows, horoscope } from "./activeFlows.ts";
export { getBrightness, type ZiweiBrightnessType } from "./brightness.ts";
export {
  buildFlowBundle,
  buildTodayFlowSelection,
  yearOn,
  type ZiweiFlowBundleVM,
  type ZiweiFlowSelection,
} from "./buildFlowBundle.ts";
export {
  buildFromArchive,
  type ZiweiBaziDecadalItemVM,
  type ZiweiBirth,
  type ZiweiChartVM,
} from "./buildFromArchive.ts";
export { bySolar } from "./bySolar.ts";
export type { Config } from "./Config.ts";
export { liuDouBranch, ziDouBranch } from "./douBranch.ts";
export { type FunctionalAstrolabe, type FunctionalPalace, getPalace } from "./FunctionalAstrolabe.ts";
export { type FunctionalStar, type StarType, typeOfStar } from "./FunctionalStar.ts";
export {
  decadalItemOf,
  decadalItems,
  isChildhood,
  isSameFlowItem,
  yearlyItems,
  type ZiweiFlowItemVM,
  type ZiweiFlowLevel,
} from "./flowItems.ts";
export type { FlowStar, HoroscopeItem } from "./HoroscopeItem.ts";
export { BODY_MASTERS, SOUL_MASTERS } from "./masters.ts";
export { monthlyItems } from "./monthlyItems.ts";
export {
  automaticMutagenLayers,
  dayMutagens,
  type FlowLayer,
  flowMutagens,
  LAYER_LETTERS,
  mutagenLayersForSelection,
  type ZiweiMutagenLayer,
} from "./mutagenLayers.ts";
export { ZiweiMutagenConfig } from "./mutagens.ts";
export * from "./names.ts";
export type { Pillar } from "./pillar.ts";
export { getChangSheng12 } from "./rings.ts";
export type { AstroType } from "./soulAndBody.ts";
