/*
 * Pins the lines between stems, between branches and between elements, mostly as short strings
 * that are compared whole, so their order counts too. Charts are written as strings and spread
 * into one character for each column, with places counted from 0. The two rule sets switch on all
 * or none of the cases that keep a combination from transforming.
 */
import { expect, test } from "vitest";
import { branchRelations, type GanZhiRelation, stemRelations } from "./ganZhiRelations.ts";
import { monthAmong } from "./monthAmong.ts";
import { wuxingCirculation } from "./wuxingCirculation.ts";

const all = { heWuxingBuDeLing: 1, heWuxingBuTouChu: 1, yaoheGehe: 1, zhenghe: 1 };
const none = { heWuxingBuDeLing: 0, heWuxingBuTouChu: 0, yaoheGehe: 0, zhenghe: 0 };

/**
 * A trailing ! marks a combination that does not transform: 土12! joins columns 1 and 2 without
 * becoming earth.
 */
const written = (relations: GanZhiRelation[]) =>
  relations.map(({ relation, indexList, heErBuHua }) => `${relation}${indexList.join("")}${heErBuHua ? "!" : ""}`);

// In the first row 庚 at 3 clashes with 甲 at 0 and at 2, and only the closer pair is left, as 冲32.
test.each([
  ["甲丙甲庚", "寅", "克13 冲32"],
  ["庚甲丙甲", "寅", "冲01 克20"],
  ["辛己甲乙", "卯", "土12! 冲03 克31"],
  ["戊己甲乙", "未", "土12 克20 克31"],
  ["己丙甲庚", "未", "土02! 克13 冲32"],
  ["甲己甲丙", "未", "土01! 土12!"],
])("stems %s in the month %s", (stems, month, lines) => {
  expect(written(stemRelations([...stems], month, all)).join(" ")).toBe(lines);
});

test.each([
  ["子丑寅卯", "戊壬甲乙", "土01 刑03"],
  ["子丑寅卯", "甲乙丙丁", "土01! 刑03"],
  ["寅卯辰亥", "甲丙戊庚", "三会木012 木03!"],
  ["申子辰子", "壬丙戊庚", "三合水0123"],
  ["寅巳申午", "甲丙戊壬", "水12 冲02 刑012"],
  ["午子卯午", "甲丙戊壬", "冲01 刑12 刑03"],
])("branches %s under %s", (branches, stems, lines) => {
  expect(written(branchRelations([...branches], [...stems], all)).join(" ")).toBe(lines);
});

test("each case that keeps a combination from transforming can be switched off", () => {
  // Both pairs have a rival, 土13 is no neighbouring pair and 卯 neither has nor produces earth, yet
  // nothing is marked.
  expect(written(stemRelations([..."甲己丙甲"], "卯", none))).toEqual(["土01", "土13"]);
  expect(written(branchRelations([..."子辰午丑"], [..."甲乙丙丁"], none))).toEqual(["土03", "冲02"]);
});

test.each([
  // Year first or hour first, before or behind the columns of later times.
  ["甲丙甲庚", "辰寅辰午", "寅"],
  ["庚甲丙甲", "午辰寅辰", "寅"],
  ["庚甲丙甲丙戊丁丙", "午辰寅辰寅子未申", "寅"],
  ["丙戊丁甲丙甲庚", "寅子未辰寅辰午", "寅"],
  // No reading or several: as the pillars usually stand.
  ["甲甲甲甲", "子丑寅卯", "寅"],
])("of the columns %s %s the month has %s", (stems, branches, month) => {
  expect(monthAmong([...stems], [...branches], { sizhuOrder: 0, sizhuLiuyunOrder: 0 })).toBe(month);
});

test("the elements of ten neighbouring pairs help, produce or restrain", () => {
  // Stems take places 0 to 3 and branches 4 to 7, so 克54 is 寅 restraining 辰.
  const links = wuxingCirculation([..."甲丙甲庚"], [..."辰寅辰午"]);
  expect(links.map(({ indexList, relation }) => relation + indexList.join("")).join(" ")).toBe(
    "生01 生21 克32 克54 克56 生76 克04 生51 克26 克73",
  );
  expect(wuxingCirculation([..."甲乙丙丁"], [..."寅卯巳午"])[0]).toEqual({ indexList: [0, 1], relation: "助" });
});
