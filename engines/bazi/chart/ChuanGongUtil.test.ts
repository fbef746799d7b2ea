/*
 * Checks where the count of the twelve year spirits starts and which spirit then falls on a branch
 * or a stem.
 */
import { expect, test } from "vitest";
import { ChuanGongUtil } from "./ChuanGongUtil.ts";

// 戊 lodges in 戌, so the day stem alone decides there; 甲乙 has two characters, but its second is no
// branch.
test.each([
  ["the luck period", "戊", "甲子", 1, "乙丑", "子"],
  ["the day stem", "戊", "", 2, "", "戌"],
  ["the flowing year", "戊", "甲子", 3, "乙丑", "丑"],
  ["an unknown method", "戊", "甲子", 7, "乙丑", "子"],
  ["no luck period", "戊", "", 1, "乙丑", undefined],
  ["no day stem", "", "甲子", 2, "乙丑", undefined],
  ["no pillar", "戊", "甲乙", 1, "乙丑", undefined],
])("the spirits start from %s", (_, dayStem, daYun, method, liuNian, taiSui) => {
  expect(ChuanGongUtil.taiSuiBranch(dayStem, daYun, method, liuNian)).toBe(taiSui);
});

test("each branch has the spirit of its distance, each stem that of the branch where it lodges", () => {
  const { branchSpirit, stemSpirit } = ChuanGongUtil;
  expect(Array.from("子丑亥", (branch) => branchSpirit(branch, "子"))).toEqual(["太岁", "青龙", "病符"]);
  // 甲 lodges in 寅, two steps on from 子, hence the third spirit.
  expect([stemSpirit("甲", "子"), stemSpirit("戊", "戌")]).toEqual(["丧门", "太岁"]);
  expect([branchSpirit("子", undefined), branchSpirit("甲", "子"), stemSpirit("", "子")]).toEqual(["-", "-", "-"]);
});
