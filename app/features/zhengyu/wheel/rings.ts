/*
 * Builds the background of the full wheel as a flat list of marks, in which later marks cover
 * earlier ones. The discs come first, then borders or shades for the palaces, then the degree
 * ticks and, if wanted, the ring lines. Discs and rings take their radii from one list, so that
 * each line lies on the edge of a colour.
 */
import type { ColorKey } from "#app/core/theme/colors.ts";
import { sector } from "#app/widgets/drawing/geometry.ts";
import { BRANCHES } from "#engines/zhengyu/index.ts";
import { angleOf, branchAngle } from "./angles.ts";
import { disc, type Mark, ring, spoke } from "./Mark.ts";
import type { ShownWheel } from "./ShownWheel.ts";

/** The discs that lie over each other, and the palaces across them. */
export function ringsOf(shown: ShownWheel): Mark[] {
  const { 显示宫环: hasRings, 显示宫界: hasBorders } = shown.settings.xianshi;
  const discs = discsOf(shown);
  return [
    // Without their borders they fade towards the centre.
    ...discs.map(([radius, color], i) => disc(radius, color, undefined, hasRings || i === 0 ? 1 : (9 - i) / 10)),
    ...(hasBorders ? bordersOf(shown) : shadesOf(shown)),
    ...DEGREES,
    ...(hasRings ? discs.map(([radius]) => ring(radius, "zhengyuLine", 2, radius === 390 ? [10, 4] : undefined)) : []),
  ];
}

type Disc = readonly [radius: number, color: ColorKey];

/**
 * From large to small, since each disc is painted over the one before. The fading in ringsOf
 * allows for nine discs: the ninth has (9 - 8) / 10 = 0.1, a tenth would have 0.
 */
const OUTER: readonly Disc[] = [
  [480, "zhengyuRim"],
  [460, "zhengyuPaper"],
  [390, "zhengyuTint"],
  [320, "zhengyuPaper"],
  [270, "zhengyuPaper"],
  [220, "zhengyuPaper"],
  [170, "zhengyuTint"],
];

const discsOf = ({ showsFlow }: ShownWheel): readonly Disc[] =>
  showsFlow ? [...OUTER, [130, "zhengyuTint"], [55, "zhengyuPaper"]] : [...OUTER, [55, "zhengyuTint"]];

/** A tick for each degree at both edges of the mansions, every fifth one longer: short strokes of broad dashed rings. */
const DEGREES = [
  { inner: 220, outer: 225, step: 1 },
  { inner: 265, outer: 270, step: 1 },
  { inner: 220, outer: 228, step: 5 },
  { inner: 262, outer: 270, step: 5 },
].map(({ inner, outer, step }) => {
  const radius = (inner + outer) / 2;
  // One unit of stroke, then a gap for the rest of the step: at radius 222.5 a degree is 3.88
  // long, which leaves a gap of 2.88.
  return ring(radius, "zhengyuLine", outer - inner, [1, (radius * step * Math.PI) / 180 - 1]);
});

function bordersOf(shown: ShownWheel): Mark[] {
  const { showsFlow } = shown;
  const { houses } = shown.chart;
  // Between these two radii the borders follow the houses if there are any; otherwise the spokes
  // of the branches run on through.
  const [names, stars] = showsFlow ? [130, 170] : [170, 220];
  return [
    ...BRANCHES.flatMap((branch) => [
      spoke(branchAngle(shown, branch), 55, houses ? names : stars, "zhengyuLine", 2),
      spoke(branchAngle(shown, branch), 320, 460, "zhengyuLine", 2),
    ]),
    ...(houses ?? []).map(({ start }) => spoke(angleOf(shown, start), names, stars, "zhengyuLine", 2)),
  ];
}

/** In place of borders every other palace is darker. */
function shadesOf(shown: ShownWheel): Mark[] {
  const { houses } = shown.chart;
  // Reversed, so that each start is followed by the one at which its sector ends.
  const starts = houses
    ? houses.map(({ start }) => angleOf(shown, start)).reverse()
    : BRANCHES.map((branch) => branchAngle(shown, branch));
  return starts.map((start, i) => {
    // A sector across zero, such as 350 to 20, becomes 350 to 380.
    const next = starts[(i + 1) % 12] ?? 0;
    const [inner, outer] = i % 2 ? [55, shown.showsFlow ? 170 : 220] : [320, 480];
    return { kind: "path", path: sector(start, next < start ? next + 360 : next, inner, outer), color: "zhengyuShade" };
  });
}
