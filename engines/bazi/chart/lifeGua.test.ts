/*
 * Checks the life gua of a year and gender, its good directions and the lines of a trigram.
 */
import { expect, test } from "vitest";
import { lifeGua, linesOfTrigram } from "./lifeGua.ts";

// For a man of 1984, 11 − 1984 − 1 leaves 6 by nine, which is 兑. Changing its top line gives 乾,
// hence 西北方 first.
test.each([
  [2001, 0, "艮", "西四命", "西南方 西北方 西方 东北方"],
  [1984, 0, "兑", "西四命", "西北方 西南方 东北方 西方"],
  [1984, 1, "艮", "西四命", "西南方 西北方 西方 东北方"],
  // The fifth gua is another one for him and for her.
  [1995, 0, "坤", "西四命", "东北方 西方 西北方 西南方"],
  [1990, 1, "艮", "西四命", "西南方 西北方 西方 东北方"],
  [2000, 0, "离", "东四命", "东方 东南方 北方 南方"],
  [1999, 0, "坎", "东四命", "东南方 东方 南方 北方"],
])("someone of %i, gender %i, has the gua %s", (year, gender, gua, group, directions) => {
  const found = lifeGua(year, gender);
  expect([found.gua, found.group]).toEqual([gua, group]);
  expect(found.directions.map(({ direction }) => direction).join(" ")).toBe(directions);
});

// 坤 has no yang line at all.
test.each([
  ["震", [false, false, true]],
  ["艮", [true, false, false]],
  ["坤", [false, false, false]],
])("the lines of %s from the top are %j", (gua, lines) => expect(linesOfTrigram(gua)).toEqual(lines));
