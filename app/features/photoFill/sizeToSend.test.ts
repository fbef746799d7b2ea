import { expect, test } from "vitest";
import { sizeToSend } from "./sizeToSend.ts";

test.each([
  ["a photo", 4000, 3000, 1600, 1200],
  ["an upright photo", 3000, 4000, 1200, 1600],
  ["a small picture", 1000, 800, 1000, 800],
  ["a screen", 1170, 2532, 800, 1731],
  ["a list of forty people", 800, 6000, 800, 6000],
  ["an endless list", 1080, 30_000, 576, 16_000],
  ["a line", 1, 20_000, 1, 16_000],
])("%s", (_, width, height, sentWidth, sentHeight) => {
  expect(sizeToSend({ width, height })).toEqual({ width: sentWidth, height: sentHeight });
});
