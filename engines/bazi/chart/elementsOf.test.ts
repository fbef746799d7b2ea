/*
 * Checks the counts, weights and seasonal strength of the elements, in the order 木火土金水.
 */
import { expect, test } from "vitest";
import { pillarsNamed } from "../birth/fourPillars.ts";
import { elementsOf } from "./elementsOf.ts";

test.each([
  ["辛巳 癸巳 癸未 丁巳", "0 4 1 1 2", "1 5 4 4 2", "1.07 43.93 11.43 22.14 21.43", "火旺 土相 木休 水囚 金死"],
  ["甲子 丙寅 戊辰 壬戌", "2 1 3 0 2", "3 3 4 1 3", "31.79 22.50 27.14 3.21 15.36", "木旺 火相 水休 金囚 土死"],
])("the elements of %s", (pillars, num, cangGanNum, ratio, seasons) => {
  const { wuXing, wxxqs } = elementsOf(pillarsNamed(pillars.split(" ")));
  // The eight visible characters add up to eight; hidden stems count only in the next row.
  expect(wuXing.map((element) => element.num).join(" ")).toBe(num);
  expect(wuXing.map((element) => element.cangGanNum).join(" ")).toBe(cangGanNum);
  expect(wuXing.map((element) => element.ratio.toFixed(2)).join(" ")).toBe(ratio);
  // The month 巳 is fire, so 火 is 旺 in the first chart.
  expect(wxxqs.join(" ")).toBe(seasons);
});
