import type { DiceFaces } from "#engines/liuyao/index.ts";

/** Yields a number from 0 up to, but not including, 1. */
export type Random = () => number;

const faceOf = (sides: number, random: Random) => Math.floor(random() * sides) + 1;

export const rollDice = (random: Random): DiceFaces => ({
  upper: faceOf(8, random),
  lower: faceOf(8, random),
  moving: faceOf(6, random),
});

/** Of three coins, which show their backs. */
export const throwCoins = (random: Random): readonly boolean[] => [0, 1, 2].map(() => random() < 0.5);
