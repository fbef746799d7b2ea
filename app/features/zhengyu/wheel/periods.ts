import { polar, polarOf } from "#app/widgets/drawing/geometry.ts";
import { scaleOf } from "#engines/zhengyu/index.ts";
import { angleOf, scaleAngle, turned } from "./angles.ts";
import { flowMarksOf } from "./flowMarks.ts";
import { type Mark, spoke, write } from "./Mark.ts";
import { isAlive, isLarge, type ShownWheel } from "./ShownWheel.ts";

/** The ruler of a life at the rim: its periods with their first years, a tick for each year, every fifth age. */
export const periodsOf = (shown: ShownWheel): Mark[] => [
  ...shown.chart.periods.flatMap(({ start }, i) => {
    const angle = scaleAngle(shown, 30 * i);
    return [
      spoke(angle, 460, 480, "zhengyuLine", 1),
      write(String(Math.floor(start)), polar(angle, 495), 24, "zhengyuRed", {
        weight: 700,
        turn: angle + 90,
        halo: "cardBg",
      }),
    ];
  }),
  ...agesOf(shown),
];

function agesOf(shown: ShownWheel): Mark[] {
  const { chart, flow } = shown;
  const isWestern = chart.rules.suishu === 1;
  const present = isWestern ? Math.floor(flow.exactAge) : flow.age;
  // By the lunar count the first year ends with the year of the birth.
  const yearsBefore = (age: number) => Math.max(0, isWestern ? age : age - 1 - chart.yearGone);
  const marks: Mark[] = [];
  for (let age = isWestern ? 0 : 1; ; age++) {
    const [from, to] = [scaleOf(chart, yearsBefore(age)), scaleOf(chart, yearsBefore(age + 1))];
    if (to >= 360 || to < from) return marks;
    marks.push(spoke(scaleAngle(shown, to), 460, 465, "zhengyuLine", 1));
    const isPresent = age === present;
    if (!isPresent && (age % 5 || Math.abs(age - present) <= 2)) continue;
    const angle = scaleAngle(shown, (from + to) / 2);
    const look = { weight: isPresent ? 700 : 400, turn: angle + 90 };
    marks.push(
      write(String(age), polar(angle, 472), isPresent ? 21 : 17, isPresent ? "zhengyuNow" : "zhengyuRed", look),
    );
  }
}

/** 大限标线: where in the life the later moment lies. */
export function presentOf(shown: ShownWheel): Mark[] {
  const { settings, flow } = shown;
  if (!settings.xianshi.大限标线 || !isAlive(shown)) return [];
  const angle = scaleAngle(shown, flow.scale);
  const hasLargeLetters = isLarge(shown);
  // At the rim it stands above the age; where no ages are written, across the rim.
  const [from, to, atRim] = hasLargeLetters ? [232, 298, 473] : [220, 279, 487];
  const degree = String(Math.max(1, Math.floor(flow.limit.inPalace)));
  return [
    spoke(angle, from, to, "zhengyuNow", 3),
    // What stands there itself is never struck.
    ...(isFreeAtRim(shown, angle) ? [spoke(angle, atRim, atRim + 14, "zhengyuNow", 3)] : []),
    ...(settings.xianshi.度数角标 && !hasLargeLetters
      ? [write(degree, polar(angle - 2, 291), 15, "zhengyuNow", { weight: 600 })]
      : []),
  ];
}

/** Neither a year nor a later month stands there. */
const isFreeAtRim = (shown: ShownWheel, angle: number) =>
  [...(isLarge(shown) ? [] : periodsOf(shown)), ...flowMarksOf(shown)].every((mark) => {
    if (mark.kind !== "text") return true;
    const at = polarOf(mark.at);
    return at.distance < 490 || Math.abs(turned(at.angle - angle + 180) - 180) > 4;
  });

/** The degrees of life and body, at both edges of the mansions. */
export const livesOf = (shown: ShownWheel): Mark[] =>
  [shown.chart.life, shown.chart.body].flatMap(({ longitude }) => {
    const angle = angleOf(shown, longitude);
    const edges = isLarge(shown) ? [300, 312, 388, 400] : [220, 235, 255, 270];
    const [first = 0, second = 0, third = 0, last = 0] = edges;
    return [spoke(angle, first, second, "zhengyuLife", 6), spoke(angle, third, last, "zhengyuLife", 6)];
  });
