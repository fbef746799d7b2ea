import { text } from "#app/core/i18n/t.ts";

/** How a ju is found, in the order in which it is offered. */
export const qijuOptions = [
  { value: 1, label: text("拆补") },
  { value: 3, label: text("置闰") },
  { value: 4, label: text("茅山") },
  { value: 2, label: text("阴盘") },
] as const;

/** A ju of one's own is chosen for a single chart, never as a habit. */
export const customQiju = { value: 0, label: text("自定") } as const;

export const paipanOptions = [
  { value: 2, label: text("转盘") },
  { value: 1, label: text("飞盘") },
] as const;

/** 阳遁一局, the ju of one's own that stands there first. */
export const FIRST_JU = 11;
