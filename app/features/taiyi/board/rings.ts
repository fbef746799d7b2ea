import { polar } from "#app/widgets/drawing/geometry.ts";
import { type Palace, SIXTEEN } from "#engines/taiyi/index.ts";

/** The board's own units. */
export const SIDE = 343;

/** The circles between the rings: the middle, the numbers, the palaces, who lives there, who stands there now. */
export const CIRCLES = [31.5, 51.5, 71.5, 97.5, 171] as const;

/** 巳 begins here, a little left of the top; all others follow clockwise. */
const FIRST = 248;
export const STEP = 360 / 16;

export const AROUND = [...SIXTEEN.slice(7), ...SIXTEEN.slice(0, 7)] as Exclude<Palace, "中">[];

/** Where the palace at this place around the board begins. */
export const startOf = (place: number) => FIRST + STEP * place;

/** The middle of its part of a ring. One that is wider than others lies over several places. */
export const middleOf = (place: number, distance: number, places = 1) =>
  polar(startOf(place) + (STEP * places) / 2, distance);
