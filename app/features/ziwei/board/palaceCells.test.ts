import { expect, test } from "vitest";
import type { SettingChanges } from "#contract/settings/SettingConfig.ts";
import { openZiwei, tap } from "../ziweiInTest.ts";
import { mutagenLines } from "./mutagenLines.ts";
import { oppositeArrows } from "./oppositeArrows.ts";
import { palaceCells } from "./palaceCells.ts";

const size = { width: 86.25, height: 128 };

async function open(choices: SettingChanges = {}) {
  const { tab, shown } = await openZiwei(choices);
  const cell = (branch: string) => {
    const found = palaceCells(shown()).find(({ palace }) => palace.earthlyBranch === branch);
    if (!found) throw new Error(branch);
    return found;
  };
  /** What stands below a star: the transformation and whose it is. */
  const below = (branch: string, star: string) =>
    cell(branch)
      .stars.find(({ title }) => title === star)
      ?.badges.map((badge) => badge && `${badge.text} ${badge.look}`);
  return { tab, shown, cell, below };
}

test("lines lead from the stem of a palace to what it transforms", async () => {
  const { tab, shown } = await open();
  tab.selection.tapPalace(8);
  const lines = mutagenLines(shown(), size);
  expect(lines.map(({ from, to }) => [from.x, from.y, to.x, to.y])).toEqual(
    [
      [267.75, 282],
      [267.75, 154],
      [105.25, 26],
      [181.5, 26],
    ].map((end) => [333, 361, ...end]),
  );
});

test("a year lies over the palaces with its names, stars and gods", async () => {
  const { tab, cell, below } = await open({ ziweiBoshiSuixianFlow: 1 });
  expect(cell("戌")).toMatchObject({ suiQianText: "小耗", changshengText: "沐浴", marks: [] });
  expect(cell("寅").marks).toEqual(["身宫"]);
  tap(tab, "decadal", "23-32");
  expect(cell("巳").years).toEqual([{ year: "2025", age: 25 }]);
  tap(tab, "yearly", "2025");
  expect(cell("寅")).toMatchObject({
    flowPalaceNames: { decadal: "迁移", yearly: "子女", smallLimit: "疾厄" },
    suiQianText: "天德",
    boShiText: "力士",
    monthStemLabel: "六月癸",
    marks: [],
  });
  const labels = cell("寅").flowStarLabels.map(({ type, star }) => `${type} ${star}`);
  expect(labels).toEqual(["decadal 马", "yearly 陀", "smallLimit 陀", "smallLimit 喜"]);
  // 太阳 has 权 from birth on; 年, 大 and 小 leave it alone. 天机 is transformed by all three.
  expect(below("巳", "太阳")).toEqual(["权 layer"]);
  expect(below("未", "天机")).toEqual([undefined, "权 layer", "禄 layer", "禄 layer", "禄 self"]);
  tab.selection.tapPalace(5);
  expect([cell("寅").relationLabel, cell("未").relationLabel]).toEqual(["福之疾", undefined]);
});

test("童限 changes its palace every year, and has none by itself", async () => {
  const { tab, cell } = await open();
  tap(tab, "decadal", "童限");
  expect(cell("戌")).toMatchObject({ decadalInEffect: false, flowPalaceNames: {}, flowStarLabels: [] });
  tap(tab, "yearly", "2002");
  expect(cell("午").flowPalaceNames.decadal).toBe("命宫");
});

test("飞星 keeps a row for what 命宫 transforms, 四化 draws arrows across the board", async () => {
  const { tab, shown, below } = await open();
  tab.selectSchool("飞星");
  expect(below("未", "天机")).toEqual([undefined, "忌 original", "禄 self"]);
  expect(below("丑", "天梁")).toEqual([undefined, undefined, "权 opposite"]);
  tab.selectSchool("四化");
  const arrows = oppositeArrows(shown(), size).map(
    ({ palaceIndex, mutagens }) => `${palaceIndex} ${mutagens.join("")}`,
  );
  expect(arrows).toContain("11 权");
});
