/*
 * Checks which stems and which branches of four columns relate, told by kind and places, and that
 * kinds can be switched off.
 */
import { expect, test } from "vitest";
import { type ColumnRelation, type ColumnRelationRules, columnRelations } from "./columnRelations.ts";

/**
 * Order matters: the first two become switches for stems, the rest for branches.
 */
const kinds = "Wuhe Skzc Sanhui Banhui Gonghui Liuhe Sanhe Banhe Anhe Ansanhe Gonghe Liuchong Sanxing Liuhai Liupo";
const all = Object.fromEntries(
  kinds.split(" ").map((kind, i) => [`show${i < 2 ? "Tiangan" : "Dizhi"}${kind}`, 1]),
) as ColumnRelationRules;
const told = (relations: readonly ColumnRelation[]) =>
  relations.map(({ relation, indexList }) => relation + indexList.join("")).join(" ");

// A character's position is its place. A full group is told pair by pair: 巳, 酉 and 丑 at 0, 2 and 3
// give 三合金 for 02, 03 and 23.
test.each([
  ["辛癸癸丁", "巳巳未巳", "克03 冲13 冲23", "拱会02 拱会12 拱会23"],
  ["甲己丙戊", "巳申酉丑", "合土01 克03", "半会金12 合水01 三合金02 三合金03 三合金23 暗合02 暗三合23 刑01 破01"],
  ["壬甲丙戊", "卯未寅辰", "冲02 克03 克13", "三会木02 三会木03 三会木23 半合木01 暗三合01 害03"],
  ["甲甲甲甲", "辰辰子戌", "", "半合水02 半合水12 冲03 冲13 刑01"],
])("between %s and %s", (stems, branches, ofStems, ofBranches) => {
  const found = columnRelations({ stems: [...stems], branches: [...branches] }, all);
  expect([told(found.stems), told(found.branches)]).toEqual([ofStems, ofBranches]);
});

test("a kind that is off is left out", () => {
  // The one switch for Skzc silences both 克 and 冲 among the stems.
  const rules = { ...all, showTianganSkzc: 0, showDizhiGonghui: 0 };
  expect(columnRelations({ stems: [..."辛癸癸丁"], branches: [..."巳巳未巳"] }, rules)).toEqual({
    stems: [],
    branches: [],
  });
});
