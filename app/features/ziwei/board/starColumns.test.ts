/*
 * Checks starColumnLayouts against hand-worked palaces: each row gives the stars, whether the
 * school is compact, the room, and then the left edges and the size of the last star that must
 * come out.
 */
import { expect, test } from "vitest";
import { type StarColumnType, starColumnLayouts } from "./starColumns.ts";

/**
 * Lesser stars come last, so the last size is theirs wherever a row has some.
 */
const columns = (major: number, soft: number, misc: number): StarColumnType[] =>
  ["major", "soft", "misc"].flatMap((type, i) => Array([major, soft, misc][i]).fill(type));

// In the second row 12 stars share 75: the six lesser ones stay at 5, which leaves 45 for the six
// greater ones, or 7.5 each.
test.each([
  ["narrow the lesser stars first", columns(2, 1, 4), false, 60, [0, 10, 20, 30, 37.5, 45, 52.5], 7.5],
  [
    "keep the lesser ones legible",
    columns(2, 4, 6),
    false,
    75,
    [0, 7.5, 15, 22.5, 30, 37.5, 45, 50, 55, 60, 65, 70],
    5,
  ],
  ["stay in the palace without lesser ones", columns(2, 6, 0), false, 76, [0, 9.5, 19, 28.5, 38, 47.5, 57, 66.5], 9.5],
  ["have room to spare", columns(1, 0, 2), false, 80, [0, 11.4, 22.8], 10],
  ["are alike in the compact schools", columns(2, 3, 0), true, 64, [0, 13, 26, 39, 52], 12],
  ["become as small as they must", columns(9, 9, 0), true, 20, Array.from({ length: 18 }, (_, i) => 4 * i), 4],
])("columns %s", (_, types, isCompact, room, lefts, lastSize) => {
  const layouts = starColumnLayouts(types, isCompact, room);
  // Rounding to four places keeps floating-point remainders out of the comparison.
  expect(layouts.map(({ left }) => Number(left.toFixed(4)))).toEqual(lefts);
  expect(layouts.at(-1)?.fontSize).toBe(lastSize);
});
