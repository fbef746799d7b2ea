import type { DetailPart } from "#app/core/detail/DetailTab.ts";
import { baseChartTab } from "#app/features/baseChart/index.ts";
import type { Mode } from "./modes.ts";

/** The tabs of each chart system; only the four pillars have several. A place without a chart says that it is to come. */
export type DetailParts = Readonly<Record<Mode, readonly (DetailPart | undefined)[]>>;

export const detailParts: DetailParts = {
  bazi: [undefined, baseChartTab, undefined, undefined, undefined],
  ziwei: [undefined],
  zhengyu: [undefined],
  qimen: [undefined],
};
