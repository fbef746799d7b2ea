import { text } from "#app/core/i18n/t.ts";

/** How a ju is found, in the order in which it is offered. */
export const qijuOptions = [
  [1, text("拆补")],
  [3, text("置闰")],
  [4, text("茅山")],
  [2, text("阴盘")],
] as const;

/** A ju of one's own is chosen for a single chart, never as a habit. */
export const customQiju = [0, text("自定")] as const;

export const paipanOptions = [
  [2, text("转盘")],
  [1, text("飞盘")],
] as const;

/** 阳遁一局, the ju of one's own that stands there first. */
export const FIRST_JU = 11;
