/*
 * Builds the marks of the wheel in large letters as one flat list, from the centre at 0 out to a
 * radius of 480. The order matters because marks are painted one after the other: the discs come
 * first, then rings and borders, and the signs on top. Angles come from the same helpers as for
 * the other style, so only radii and sizes are set here.
 */
import { t } from "#app/core/i18n/t.ts";
import type { ColorKey } from "#app/core/theme/colors.ts";
import { polar } from "#app/widgets/drawing/geometry.ts";
import { BRANCHES } from "#engines/zhengyu/index.ts";
import { angleOf, branchAngle } from "./angles.ts";
import { disc, type Mark, ring, spoke, write } from "./Mark.ts";
import { mansionAngles } from "./mansions.ts";
import { houseAngles, signsOfPillars } from "./palaces.ts";
import type { ShownWheel } from "./ShownWheel.ts";

/**
 * From the largest to the smallest: each disc covers the middle of the one before, so what stays
 * visible of it is a band.
 */
const DISCS: readonly [radius: number, color: ColorKey][] = [
  [480, "cardBg"],
  [400, "zhengyuPaper"],
  [300, "zhengyuPaper"],
  [230, "zhengyuTint"],
  [170, "zhengyuTint"],
  [55, "zhengyuPaper"],
];

/** 关怀模式: fewer things in larger letters. */
export const largeWheelOf = (shown: ShownWheel): Mark[] => [
  ...DISCS.map(([radius, color]) => disc(radius, color)),
  ...DISCS.map(([radius]) => ring(radius, "zhengyuLine", 2)),
  ...bordersOf(shown).map((angle) => spoke(angle, 55, 480, "zhengyuLine", 2)),
  ...BRANCHES.map((branch) => write(branch, polar(branchAngle(shown, branch) + 15, 200), 38, "textPrimary")),
  ...houseAngles(shown).map(({ name, middle }) =>
    write(t(name), polar(middle, 126), 29, name === "命宫" ? "zhengyuRed" : "textPrimary", { weight: 700 }),
  ),
  ...mansionAngles(shown).flatMap(({ name, from, nameAt }) => [
    spoke(from, 300, 312, "zhengyuLine", 2),
    spoke(from, 388, 400, "zhengyuLine", 2),
    write(t(name), polar(nameAt, 350), 34, "textPrimary", { halo: "zhengyuPaper" }),
  ]),
  ...signsOfPillars(shown, 200),
];

/**
 * With `houses` the borders follow their starts in the sky and can be unevenly wide; otherwise
 * they are those of the branches, 30 degrees apart.
 */
const bordersOf = (shown: ShownWheel) =>
  shown.chart.houses?.map(({ start }) => angleOf(shown, start)) ?? BRANCHES.map((branch) => branchAngle(shown, branch));
