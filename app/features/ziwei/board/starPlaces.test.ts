/*
 * Checks where starPlaces puts the stars of made-up palaces, and how far heightWithRoom raises the
 * board when places run out. The palaces are built from three counts, with the transformed stars
 * first, because the last transformable star decides how far to the right the next band begins.
 */
import { expect, test } from "vitest";
import type { ZiweiSchool } from "../ShownChart.ts";
import { CELL } from "./boardGeometry.ts";
import { heightWithRoom, starPlaces } from "./starPlaces.ts";

/** The first greater stars are transformed by some stem. */
const palace = (transformed: number, others: number, misc: number) => [
  ...Array.from({ length: transformed }, () => ({ kind: "major", isTransformable: true }) as const),
  ...Array.from({ length: others }, () => ({ kind: "tough", isTransformable: false }) as const),
  ...Array.from({ length: misc }, () => ({ kind: "misc", isTransformable: false }) as const),
];

/** The lesser stars: how large they are, and how many stand in each row from which place on. */
const rows = (transformed: number, others: number, misc: number, school: ZiweiSchool = "三合") => {
  // Places come in the order of the stars, so dropping as many as there are greater stars leaves
  // the lesser ones.
  const places = starPlaces(palace(transformed, others, misc), school, CELL).slice(transformed + others);
  const tops = [...new Set(places.map(({ top }) => top))];
  return tops.map((top) => {
    const row = places.filter((place) => place.top === top);
    // Rounding down hides the gaps: in 四化 three columns of 12 with 1.4 after each end at 40.2, and
    // 2 more make 42.2, told as 42.
    return `${row[0]?.fontSize} ${row.length} at ${Math.floor(row[0]?.left ?? 0)} ${top}`;
  });
};

// With one greater star and nine others, rows of at most four hold only 8 in two rows, so the
// limit grows to five and the rows become 5 and 4.
test.each([
  ["stand in one row while there is room", [1, 1, 4], ["10 4 at 22 0"]],
  ["come closer to each other", [1, 3, 5], ["8 5 at 40 0"]],
  ["go on in a second row", [1, 3, 8], ["10 4 at 40 0", "10 4 at 40 24"]],
  ["fill rows of one length", [1, 0, 9], ["10 5 at 12 0", "10 4 at 12 24"]],
  ["leave room for what transforms the greater ones", [3, 2, 11], ["8 3 at 52 0", "8 3 at 52 18", "8 5 at 32 36"]],
  ["are alike in 四化 and go on below what is never transformed", [3, 3, 3, "四化"], ["10 3 at 42 28"]],
] as const)("the many others %s", (_, [transformed, others, misc, school], expected) => {
  expect(rows(transformed, others, misc, school)).toEqual(expected);
});

test("greater stars stay as large, and the last of nine goes on below", () => {
  const places = starPlaces(palace(6, 3, 0), "四化", CELL);
  expect(places.map(({ fontSize, top }) => `${fontSize} ${top}`)).toEqual([...Array(8).fill("10 0"), "10 24"]);
});

test("a palace that has no place for a star makes the board higher", () => {
  const heightOf = (...counts: Parameters<typeof palace>) =>
    heightWithRoom([{ stars: palace(...counts), school: "三合" }], CELL);
  // Beside six transformed stars only two small ones fit in a row, and each step of 18 adds one
  // such row: four others need 146, six need 164.
  expect([heightOf(3, 2, 11), heightOf(6, 2, 4), heightOf(6, 2, 6)]).toEqual([128, 146, 164]);
});
