import { expect, test } from "vitest";
import { heErBuHuaTypeOf, isShown } from "./chartDisplay.ts";

test("rows are shown until they are switched off, under an older name too", () => {
  expect(isShown({}, "showNaYin")).toBe(true);
  expect(isShown({ showNaYin: 0 }, "showNaYin")).toBe(false);
  expect(isShown({ showShenTi: 0 }, "showDizhiSuoZhu")).toBe(false);
  expect(isShown({ showDiZhiSuoZhu: 1, showShenTi: 0 }, "showTianGanSuoZhu")).toBe(true);
});

test("every stored form of the setting for 合而不化 means one of three", () => {
  const types = [undefined, 0, -4, 2, 2.9, 7, "9", "2", "x", null].map((heErBuHuaType) =>
    heErBuHuaTypeOf({ heErBuHuaType }),
  );
  expect(types).toEqual([1, 1, 1, 2, 2, 3, 3, 2, 1, 1]);
});
