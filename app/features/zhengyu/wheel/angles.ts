import { modulo } from "#engines/modulo.ts";
import { BRANCHES, type Branch, fromPalaces, toPalaces } from "#engines/zhengyu/index.ts";
import type { ShownWheel } from "./ShownWheel.ts";

// All angles are degrees clockwise from the right, as `polar` counts them. The palaces hold still, the sky turns behind
// them: so everything follows from how much of its palace a longitude has behind it.

/** Where the sector of a branch begins. 午 and 未 share the top, or with 子午上下 午 alone has it. */
export const branchAngle = ({ settings }: ShownWheel, branch: Branch): number =>
  60 + 30 * BRANCHES.indexOf(branch) + (settings.pz.zhuti1 === 1 ? 15 : 0);

/** 戌 begins where its sector ends, and from there on longitudes grow against the angles. */
const startOfPalaces = (shown: ShownWheel) => branchAngle(shown, "亥");

export const angleOf = (shown: ShownWheel, longitude: number): number =>
  turned(startOfPalaces(shown) - 30 * toPalaces(shown.chart, longitude));

export const longitudeAt = (shown: ShownWheel, angle: number): number =>
  fromPalaces(shown.chart, turned(startOfPalaces(shown) - angle) / 30);

/** A place among the periods of life, 30 to each: they run from the life palace on, against the longitudes. */
export const scaleAngle = (shown: ShownWheel, scale: number): number =>
  branchAngle(shown, shown.chart.life.palace) + scale;

/** The same angle from 0 up to 360. */
export const turned = (angle: number): number => modulo(angle, 360);
