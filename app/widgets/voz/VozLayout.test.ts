import { expect, test } from "vitest";
import { VozLayout } from "./VozLayout.ts";

const none = { top: 0, right: 0, bottom: 0, left: 0, keyboard: 0 };
const window = { width: 1024, height: 1000 };
const block = (top: number, bottom: number, left = 0) => ({ left, right: left + 500, top, bottom });

test("a layout counts for its own window size only, the empty one for none", () => {
  const layout = new VozLayout("right", window, []);
  expect(layout.matches({ width: 1024.9, height: 999.5 })).toBe(true);
  expect(layout.matches({ width: 1025, height: 1000 })).toBe(false);
  expect(VozLayout.empty.matches({ width: 0, height: 0 })).toBe(false);
});

test.each([
  ["no block", [], none, 0, 1000],
  ["the taller stretch lies below", [block(300, 400)], none, 408, 1000],
  ["the upper of two equal ones", [block(496, 496)], none, 0, 496],
  ["a block beside the bar", [block(300, 400, 100)], none, 0, 1000],
  ["a keyboard higher than the bar of the system", [], { ...none, top: 24, bottom: 40, keyboard: 300 }, 24, 700],
])("the bar keeps clear: %s", (_, blocks, insets, top, bottom) => {
  const rect = new VozLayout("left", window, blocks).availableBarRect(window, insets);
  expect(rect).toEqual({ left: 0, right: 76, top, bottom });
});
