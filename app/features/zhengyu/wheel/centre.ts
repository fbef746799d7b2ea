import { t } from "#app/core/i18n/t.ts";
import { degreeInWords, luminaryOf } from "#engines/zhengyu/index.ts";
import { type Mark, write } from "./Mark.ts";
import type { ShownWheel } from "./ShownWheel.ts";

/** The degree of life, or for a woman who wants it so that of the body: its mansion with the luminary, and the degree. */
export function centreOf({ chart, settings }: ShownWheel): Mark[] {
  const isBody = chart.gender === 1 && settings.xianshi.女命中心安身 === 1;
  const { mansion, inMansion } = isBody ? chart.body : chart.life;
  return [
    ...column(-30, t(mansion) + t(luminaryOf(mansion))),
    ...column(0, degreeInWords(inMansion)),
    ...column(30, isBody ? t("安身") : t("立命")),
  ];
}

function column(x: number, text: string): Mark[] {
  const step = Math.min(30, 88 / text.length);
  return Array.from(text, (character, i) =>
    write(character, { x, y: step * (i - (text.length - 1) / 2) }, Math.min(24, step), "zhengyuRed"),
  );
}
