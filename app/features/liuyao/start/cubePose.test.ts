import { expect, test } from "vitest";
import { cubePose } from "./cubePose.ts";

test("a cube comes to rest as it lay, lit from the front, with one text", () => {
  const { shades, sideTexts } = cubePose(1500, 3);
  expect([shades[0], sideTexts]).toEqual([Math.min(...shades), 0]);
  expect(cubePose(0, 3).shades[0]).toBeCloseTo(shades[0] ?? 0);
});

test("the other texts fade just before the end", () => {
  expect([0, 1100, 1260].map((elapsed) => cubePose(elapsed, 2).sideTexts)).toEqual([1, 1, expect.closeTo(0.5)]);
});
