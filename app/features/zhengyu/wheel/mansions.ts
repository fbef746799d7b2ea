/*
 * Works out where the mansions lie on the wheel and draws their band and their names.
 * `mansionAngles` does the reckoning, and the two functions after it only choose looks and radii.
 * Bands and names are separate lists, so a caller can put other marks between them.
 */
import { t } from "#app/core/i18n/t.ts";
import { polar, sector } from "#app/widgets/drawing/geometry.ts";
import { luminaryOf, MANSIONS } from "#engines/zhengyu/index.ts";
import { angleOf, turned } from "./angles.ts";
import { type Mark, spoke, write } from "./Mark.ts";
import type { ShownWheel } from "./ShownWheel.ts";
import { spread } from "./spread.ts";
import { colorOfStar } from "./starColors.ts";

/** The mansions as they lie on the wheel: each ends where it begins in the sky, since longitudes grow to the left. */
export function mansionAngles(shown: ShownWheel) {
  const starts = shown.chart.mansionStarts.map((start) => angleOf(shown, start));
  // The next mansion starts at the smaller angle, and the last is followed by the first. `turned`
  // carries the width over 0: from 10 down to 355 it is 15.
  const spans = starts.map((to, i) => ({ to, width: turned(to - (starts[(i + 1) % 28] ?? 0)) }));
  // 觜 has one degree: names keep apart like the stars.
  const names = spread(
    spans.map(({ to, width }) => turned(to - width / 2)),
    7,
  );
  // `from` is not turned back into 0 to 360, so it can be negative, as -5 in that case, but it
  // never exceeds `to`.
  return spans.map(({ to, width }, i) => {
    const name = MANSIONS[i] ?? "";
    return { name, color: colorOfStar(luminaryOf(name)), from: to - width, to, nameAt: names[i] ?? 0 };
  });
}

export function mansionsOf(shown: ShownWheel): Mark[] {
  const { 宿度彩色: isFilled } = shown.settings.xianshi;
  return mansionAngles(shown).flatMap(({ color, from, to }): Mark[] => [
    isFilled ? { kind: "path", path: sector(from, to, 225, 265), color } : spoke(from, 230, 260, "zhengyuLine", 2),
    spoke(from, 453, 460, "zhengyuLine", 3),
  ]);
}

export function mansionNamesOf(shown: ShownWheel): Mark[] {
  // On a filled band the names keep the plain colour, since their own would be that of the ground.
  const { 宿度彩色: isFilled, 宿名彩色: isColored } = shown.settings.xianshi;
  return mansionAngles(shown).map(({ name, color, nameAt }) =>
    write(t(name), polar(nameAt, 245), name === "觜" ? 20 : 24, isColored && !isFilled ? color : "textPrimary", {
      weight: 500,
      halo: "zhengyuPaper",
    }),
  );
}
