import { expect, test } from "vitest";
import { XipanRelationUtil } from "#engines/bazi/index.ts";
import { groupTips } from "./groupTips.ts";

const told = (active: number, ...pillars: string[]) =>
  groupTips(XipanRelationUtil.calculate(new Map(pillars.entries()), active)).map(
    ({ prefix, tips }) => prefix + tips.map(({ key, text }) => key + text).join(" "),
  );

test("the tips of 2026 for a man of 2001 stand under the pillars that they concern", () => {
  expect(told(5, "辛巳", "癸巳", "癸未", "丁巳", "庚寅", "丙午")).toEqual([
    "年柱月柱日柱时柱巳午未会南方火局",
    "年柱：丙辛合化水",
    "日柱：午未合化土",
    "大运：丙庚相克 寅午半合火局 午寅暗合",
  ]);
});

test("three punishments stand between the pillars that share them, and a pillar's own tips come last", () => {
  const prefixes = told(4, "癸巳", "丁亥", "戊申", "癸亥", "甲申").map((line) => line.split("：")[0]);
  expect(prefixes.at(-1)).toBe("整柱");
  expect(told(4, "丙巳", "丁卯", "戊申", "己丑", "壬寅").map((line) => line.slice(0, 5))).toContain("年柱日柱：");
});
