import { t } from "#app/core/i18n/t.ts";
import type { ColorKey } from "#app/core/theme/colors.ts";
import { type Point, polar } from "#app/widgets/drawing/geometry.ts";
import type { Motion, Star } from "#engines/zhengyu/index.ts";
import { angleOf, turned } from "./angles.ts";
import { disc, type Mark, write } from "./Mark.ts";
import { isAlive, isLarge, type ShownWheel } from "./ShownWheel.ts";
import { spread } from "./spread.ts";
import { colorOfStar } from "./starColors.ts";

/** A star's sign on the wheel. */
interface Glyph {
  readonly star: Star;
  readonly ofFlow: boolean;
  /** Where the star is. */
  readonly trueAngle: number;
  /** Where there is room for its sign. */
  readonly angle: number;
  readonly at: Point;
}

/** The way of the stars: a dot for each at its true degree, and its sign beside it. */
interface Way {
  readonly dots: number;
  readonly lineEnd: number;
  readonly signs: number;
  readonly size: number;
  /** Degrees between two signs. */
  readonly apart: number;
}
const NATAL: Way = { dots: 270, lineEnd: 281, signs: 295, size: 27, apart: 8 };
const FLOW: Way = { dots: 220, lineEnd: 209, signs: 195, size: 27, apart: 12 };
const LARGE: Way = { dots: 400, lineEnd: 417, signs: 440, size: 46, apart: 12 };

/** Every sign on the wheel, those of the later moment last. */
export const glyphsOf = (shown: ShownWheel): Glyph[] =>
  isLarge(shown)
    ? glyphsOn(shown, LARGE, shown.chart.stars, false)
    : [
        ...glyphsOn(shown, NATAL, shown.chart.stars, false),
        ...(shown.showsFlow ? glyphsOn(shown, FLOW, shown.flow.stars, true) : []),
      ];

function glyphsOn(shown: ShownWheel, way: Way, stars: readonly Star[], ofFlow: boolean): Glyph[] {
  const trueAngles = stars.map(({ longitude }) => angleOf(shown, longitude));
  const angles = spread(trueAngles, way.apart * roomFor(shown, way, stars));
  return stars.map((star, i) => {
    const angle = angles[i] ?? 0;
    return { star, ofFlow, trueAngle: trueAngles[i] ?? 0, angle, at: polar(angle, way.signs) };
  });
}

/** Small signs beside the stars widen their way; how a star moves does so only on the inner one. */
function roomFor({ settings }: ShownWheel, way: Way, stars: readonly Star[]): number {
  const { 度数角标, 化曜角标, 天星运行状态角标 } = settings.xianshi;
  if (way === LARGE) return 1;
  if (度数角标 || 化曜角标) return 1.25;
  return way === FLOW && 天星运行状态角标 && stars.some(({ motion }) => motion) ? 1.125 : 1;
}

export const starsOf = (shown: ShownWheel): Mark[] =>
  glyphsOf(shown).flatMap((glyph) => {
    const way = isLarge(shown) ? LARGE : glyph.ofFlow ? FLOW : NATAL;
    const color = colorOf(shown, glyph.star);
    const isTouched = !glyph.ofFlow && isAlive(shown) && shown.flow.touched.includes(glyph.star.name);
    return [
      lineTo(glyph, way, color),
      disc(3.5, color, polar(glyph.trueAngle, way.dots)),
      ...(shown.settings.xianshi.顶星圈起 && isTouched ? [circle(glyph.at, way.size * 0.6)] : []),
      write(t(glyph.star.name), glyph.at, way.size, color, { weight: 600 }),
      ...(way === LARGE ? [] : labelsOf(shown, glyph, color)),
    ];
  });

const circle = (at: Point, radius: number): Mark => ({ kind: "ring", at, radius, color: "zhengyuLine", width: 2 });

/** From the dot to the sign. Its radius grows with its angle, so that no two of these lines meet. */
function lineTo({ trueAngle, angle }: Glyph, { dots, lineEnd }: Way, color: ColorKey): Mark {
  const turn = turned(angle - trueAngle + 180) - 180;
  const steps = 1 + Math.ceil(Math.abs(turn) / 2);
  const points = Array.from({ length: steps + 1 }, (_, i) =>
    polar(trueAngle + (turn * i) / steps, dots + ((lineEnd - dots) * i) / steps),
  );
  return { kind: "path", path: `M${points.map(({ x, y }) => `${x} ${y}`).join("L")}`, color, width: 2 };
}

const motionColors: Readonly<Record<Exclude<Motion, "">, ColorKey>> = {
  伏: "zhengyuHidden",
  留: "zhengyuStill",
  速: "zhengyuFast",
  迟: "zhengyuSlow",
  逆: "zhengyuBack",
};

function colorOf({ settings }: ShownWheel, { name, motion }: Star): ColorKey {
  if (settings.xianshi.顺逆颜色覆盖 && motion) return motionColors[motion];
  return settings.xianshi.行星彩色 ? colorOfStar(name) : "textPrimary";
}

/** What these stand for says their first character, all others say it by the second. */
const byFirst = ["劫财", "比肩", "食神", "伤官", "枭神", "印绶"];

/** Small signs at the outer side of a star, or for a later moment at the inner one. */
function labelsOf({ settings }: ShownWheel, { star, ofFlow, at: { x, y } }: Glyph, color: ColorKey): Mark[] {
  const { 度数角标, 化曜角标, 天星运行状态角标 } = settings.xianshi;
  const side = x + (x > 0 === ofFlow ? -20 : 20);
  const motion = 天星运行状态角标 ? star.motion : "";
  const aside = motion ? 14 : 8;
  const [label = ""] = star.name === "日" ? [] : star.labels;
  const short = t(label).charAt(label.length > 1 && !byFirst.includes(label) ? 1 : 0);
  return [
    { text: t(motion), y },
    { text: 度数角标 ? String(Math.round(star.inPalace)) : "", y: y + aside },
    { text: 化曜角标 ? short : "", y: y - aside },
  ]
    .filter(({ text }) => text)
    .map(({ text, y }) => write(text, { x: side, y }, 15, color));
}
