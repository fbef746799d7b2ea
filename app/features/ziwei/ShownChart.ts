import { text } from "#app/core/i18n/t.ts";
import type { AstroType, ZiweiChartVM, ZiweiFlowSelection, ZiweiMutagenLayer } from "#engines/zuvra/index.ts";
import type { ZiweiChartDisplaySettings } from "./ZiweiChartDisplaySettings.ts";

/** The ways to draw a chart, in the order of their switch and of the setting 默认盘面. */
export const SCHOOLS = [text("三合"), text("飞星"), text("四化")] as const;
export type ZiweiSchool = (typeof SCHOOLS)[number];

/** A chart as somebody looks at it. */
export interface ShownChart {
  readonly chart: ZiweiChartVM;
  readonly display: ZiweiChartDisplaySettings;
  readonly school: ZiweiSchool;
  readonly astroType: AstroType;
  /** What of the life lies over the chart. */
  readonly selection: ZiweiFlowSelection;
  /** The palace whose 三方四正 are marked. */
  readonly selectedPalaceIndex: number;
  /** Whether the chart also shows what that palace transforms, and what the others are to it. */
  readonly palaceHighlighted: boolean;
  /** The layers whose transformations stand below the stars, from top to bottom. */
  readonly mutagenLayers: readonly ZiweiMutagenLayer[];
  /** Tells neither whose birth it is nor when it was. */
  readonly isAnonymous: boolean;
  /** It is the chart of noon. */
  readonly hourUnknown: 1 | undefined;
  /** By which rule the pillars are others than in 八字, when they are. */
  readonly ruleOfItsOwn: string | undefined;
}
