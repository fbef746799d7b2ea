import { expect, test, vi } from "vitest";
import { ShenshaUtil } from "./ShenshaUtil.ts";

const names = ["天乙贵人", "将军箭", "桃花"];

test("only what was switched off is hidden, whether stored as text or object", () => {
  for (const stored of ['{"tygr":0,"th":1}', { tygr: 0, th: null }]) {
    const config = ShenshaUtil.parseShenshaConfig(stored);
    expect(ShenshaUtil.filterShenshaList(names, config)).toEqual(["将军箭", "桃花"]);
  }
});

test("without a readable configuration everything shows", () => {
  const log = vi.spyOn(console, "warn").mockReturnValue();
  for (const stored of [undefined, null, "", "[]", 5, "{", { th: "0" }]) {
    expect(ShenshaUtil.filterShenshaList(names, ShenshaUtil.parseShenshaConfig(stored))).toBe(names);
  }
  expect(log).toHaveBeenCalledTimes(2);
  log.mockRestore();
});
