import { BRANCHES, type Branch, PALACES } from "#engines/zhengyu/index.ts";
import type { ShownWheel } from "./ShownWheel.ts";

// All angles are degrees clockwise from the right, as `polar` counts them. The palaces hold still, the sky turns behind
// them: so everything follows from how much of its palace a longitude has behind it.

/** Where the sector of a branch begins. 午 and 未 share the top, or with 子午上下 午 alone has it. */
export const branchAngle = ({ settings }: ShownWheel, branch: Branch): number =>
  60 + 30 * BRANCHES.indexOf(branch) + (settings.pz.zhuti1 === 1 ? 15 : 0);

export function angleOf(shown: ShownWheel, longitude: number): number {
  const { palaceStarts } = shown.chart;
  const behind = palaceStarts.map((start) => turned(longitude - start));
  const nearest = Math.min(...behind);
  const palace = behind.indexOf(nearest);
  const width = turned((palaceStarts[(palace + 1) % 12] ?? 0) - (palaceStarts[palace] ?? 0));
  return turned(branchAngle(shown, PALACES[palace] ?? "戌") + 30 * (1 - nearest / width));
}

/** A place among the periods of life, 30 to each: they run from the life palace on, against the longitudes. */
export const scaleAngle = (shown: ShownWheel, scale: number): number =>
  branchAngle(shown, shown.chart.life.palace) + scale;

/** The same angle from 0 up to 360. */
export const turned = (angle: number): number => ((angle % 360) + 360) % 360;
