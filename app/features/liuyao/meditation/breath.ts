import { text } from "#app/core/i18n/t.ts";
import { between, easeInOut } from "../frames/curves.ts";

/** All times are seconds since the beginning. */
export const END = 36.2;
const LAST_BREATH = 31.8;
/** When a breath turns: in and out, three times. */
export const CUES: readonly number[] = [11.8, 15.8, 19.8, 23.8, 27.8, LAST_BREATH];

const FIRST_BREATH = 11.8;
const [SMALL, LARGE] = [0.6, 1];

/** Grows for four seconds and shrinks for four; the last breath takes its time. */
export function bubbleScale(time: number): number {
  const inCycle = (time - FIRST_BREATH) % 8;
  const grown =
    time <= FIRST_BREATH
      ? 0
      : time >= LAST_BREATH
        ? between(0, (END - time) / (END - LAST_BREATH), 1)
        : Math.min(inCycle, 8 - inCycle) / 4;
  return SMALL + (LARGE - SMALL) * easeInOut(grown);
}

/** Comes between the first two times, stays, and goes between the last two. */
const fade = (time: number, from: number, full: number, fading: number, gone: number) =>
  between(0, Math.min((time - from) / (full - from), (gone - time) / (gone - fading)), 1);

/** The lines that come first, one after the other. */
export const OPENING = [text("凝神静气"), text("心神合一"), text("跟随图像呼吸")];

/** How well each part of the scene can be seen. */
export function opacities(time: number): Readonly<Record<string, number>> {
  const breath = fade(time, 8.75, 10.75, 35.2, END);
  return {
    ...Object.fromEntries(OPENING.map((line, place) => [line, fade(time, 2 * place, 2 * place + 2, 7, 7.75)])),
    breath,
    status: time < FIRST_BREATH ? fade(time, 8.75, 10.75, 11.3, FIRST_BREATH) : breath,
    closing: Math.min(between(0, (time - LAST_BREATH) / 0.6, 1), breath),
  };
}

export interface Words {
  phase: string;
  status: string;
}

const statuses = [
  [LAST_BREATH, text("即将完成")],
  [27.4, text("还有一个周期")],
  [19.8, text("还有两个周期")],
  [FIRST_BREATH, text("还有三个周期")],
  [0, text("准备吸气")],
] as const;

export function wordsAt(time: number): Words {
  const isIn = time < FIRST_BREATH || (time < LAST_BREATH && (time - FIRST_BREATH) % 8 < 4);
  return {
    phase: isIn ? text("吸气") : text("呼气"),
    status: statuses.find(([since]) => time >= since)?.[1] ?? "",
  };
}
