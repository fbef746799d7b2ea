export {
  type DiceFaces,
  fromBackCounts,
  fromCastingTime,
  fromDiceFaces,
  fromLines,
  fromNumberDigits,
  type LiuyaoHexagramResult,
  LiuyaoLineType,
} from "./casting.ts";
export { displayTime } from "./castingTime.ts";
export { type LiuyaoCast, type LiuyaoChartData, type LiuyaoChartLine, liuyaoChart } from "./chart.ts";
export { branchElement } from "./elements.ts";
export { HEXAGRAMS, hexagramCode, TRIGRAMS } from "./hexagrams.ts";
export { forHexagram, type LiuyaoNaJiaChart, type Relative } from "./najia.ts";
export { type LiuyaoShenShaItem, liuyaoShenSha } from "./shensha.ts";
export { LIUYAO_SHENSHA, type LiuyaoShenShaName } from "./shenshaNames.ts";
export { type LiuyaoYongShenRow, liuyaoYongShen, USE_RELATIVES } from "./yongShen.ts";
