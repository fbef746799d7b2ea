/*
 * Lays one pillar of a life, such as a decade, a year or a day, over the chart of the birth. The
 * pillar decides where the flowing stars and the rings go, while the chart adds what stays with
 * the birth: its rules, its hour and its direction. The lists share the palace index of the chart,
 * so one index reads them all.
 */
import type { FunctionalAstrolabe } from "./FunctionalAstrolabe.ts";
import * as location from "./location.ts";
import type { PalaceName, StarName } from "./names.ts";
import type { Pillar } from "./pillar.ts";
import { getBoShi12, getYearly12 } from "./rings.ts";
import { getPalaceNames } from "./soulAndBody.ts";

/** The stars that each part of a life has of its own, by a letter: 禄 is its 禄存. */
export type FlowStar = "魁" | "钺" | "昌" | "曲" | "禄" | "羊" | "陀" | "马" | "鸾" | "喜" | "火" | "铃";

/** What a part of a life lays over the chart. All lists go by palace. */
export interface HoroscopeItem extends Pillar {
  /** Where its 命宫 is. */
  readonly palaceIndex: number;
  readonly palaceNames: readonly PalaceName[];
  readonly stars: readonly (readonly FlowStar[])[];
  readonly boshi12: readonly StarName[];
  readonly jiangqian12: readonly StarName[];
  readonly suiqian12: readonly StarName[];
}

/**
 * The boshi ring starts at the 禄存 of this pillar, but turns the way the birth does.
 */
export const horoscopeItem = (chart: FunctionalAstrolabe, palaceIndex: number, pillar: Pillar): HoroscopeItem => ({
  palaceIndex,
  heavenlyStem: pillar.heavenlyStem,
  earthlyBranch: pillar.earthlyBranch,
  palaceNames: getPalaceNames(palaceIndex),
  stars: getHoroscopeStar(chart, pillar),
  boshi12: getBoShi12(location.getLuYangTuoMaIndex(pillar).禄存, chart.isForward),
  ...getYearly12(pillar.earthlyBranch, chart.config.algorithm),
});

function getHoroscopeStar({ config, timeIndex }: FunctionalAstrolabe, pillar: Pillar): readonly FlowStar[][] {
  const { heavenlyStem, earthlyBranch } = pillar;
  const { 天魁, 天钺 } = location.getKuiYueIndex(heavenlyStem, config);
  const { 文昌, 文曲 } = location.getChangQuIndexByHeavenlyStem(heavenlyStem);
  const { 禄存, 擎羊, 陀罗, 天马 } = location.getLuYangTuoMaIndex(pillar);
  const { 红鸾, 天喜 } = location.getLuanXiIndex(earthlyBranch);
  // Here the branch is that of the pillar, the hour that of the birth.
  const { 火星, 铃星 } = location.getHuoLingIndex(earthlyBranch, timeIndex);
  const places: Readonly<Record<FlowStar, number>> = {
    魁: 天魁,
    钺: 天钺,
    昌: 文昌,
    曲: 文曲,
    禄: 禄存,
    羊: 擎羊,
    陀: 陀罗,
    马: 天马,
    鸾: 红鸾,
    喜: 天喜,
    火: 火星,
    铃: 铃星,
  };
  const stars = Object.keys(places) as FlowStar[];
  // Places are compared as they are, without fixIndex, so one outside 0 to 11 would drop its star
  // silently. Within a palace stars keep the order of the keys above; a palace without any gets an
  // empty list.
  return Array.from({ length: 12 }, (_, index) => stars.filter((star) => places[star] === index));
}
