/** The chart systems in the order of their switch. Routes and settings count them from 1. */
export const modes = ["bazi", "ziwei", "zhengyu", "qimen"] as const;
export type Mode = (typeof modes)[number];

export const modeOf = (detailEnter: number): Mode => modes[detailEnter - 1] ?? "bazi";
export const detailEnterOf = (mode: Mode): number => modes.indexOf(mode) + 1;
