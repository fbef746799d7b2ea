/*
 * Pins down the points of a year within a decade, in all and by topic, for one birth. The man and
 * the woman differ in gender alone, which changes only the relationship score.
 */
import { expect, test } from "vitest";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { pillarsNamed } from "../birth/fourPillars.ts";
import { yearScore } from "./yearScore.ts";

const roles = { 喜神: "金", 用神: "水", 闲神: "木", 仇神: "火", 忌神: "土" };
const man = {
  pillars: pillarsNamed(["辛巳", "癸巳", "癸未", "丁巳"]),
  gender: 0,
  xiJiList: Object.entries(roles).map(([title, wuXing]) => ({
    title,
    wuXing,
    desc: "比劫" as const,
    shiShen: "比劫" as const,
  })),
};
const woman = { ...man, gender: 1 };

// 甲辰 within 丙寅 gives 3 × (0 - 2) + 2 × (-1 + 0) = -8. For relationship, 午 combines with the day's
// 未 and adds 6, while 丑 clashes with it and takes 6.
test.each([
  ["甲辰", "丙寅", man, [-8, -10, -10, -14]],
  ["戊午", "丙寅", man, [-11, -16, -10, -17]],
  ["甲子", "甲午", man, [4, 2, 2, 4]],
  ["戊午", "丙寅", woman, [-11, -16, -11, -17]],
  ["己丑", "甲子", man, [-8, -8, -14, -20]],
])("%s within %s: in all, for wealth, relationship and career", (year, luck, self, scores) => {
  const [pillar, around] = [SixtyCycle.fromName(year), SixtyCycle.fromName(luck)];
  const topics = [undefined, "wealth", "relationship", "career"] as const;
  expect(topics.map((topic) => yearScore(self, pillar, around, topic))).toEqual(scores);
});
