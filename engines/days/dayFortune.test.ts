/*
 * Reads several days for one invented birth chart and checks scores, encounters and festival
 * together, then the sentence on the roles, then the case of an unknown hour.
 */
import { expect, test } from "vitest";
import { pillarsNamed } from "#engines/bazi/index.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { dayFortune } from "./dayFortune.ts";

/**
 * Each role has one element, so any stem or branch of a day finds exactly one role.
 */
const roles = { 喜神: "金", 用神: "水", 闲神: "木", 仇神: "火", 忌神: "土" };
const man = {
  pillars: pillarsNamed(["辛巳", "癸巳", "癸未", "丁巳"]),
  gender: 0,
  xiJiList: Object.entries(roles).map(
    ([title, wuXing]) => ({ ...{ title, wuXing }, desc: "比劫", shiShen: "比劫" }) as const,
  ),
};

test.each([
  [2024, 2, 10, [44, 50, 50, 46], ["春节"]],
  [2024, 2, 24, [38, 44, 50, 43], ["合到日柱", "元宵节"]],
  [2026, 6, 19, [68, 62, 62, 64], ["端午节"]],
  [2026, 7, 2, [38, 44, 38, 43], ["克冲到日柱"]],
])("what %i-%i-%i means for one man", (year, month, day, scores, tags) => {
  // The first score is 60 plus twice the standing, so 38 means a standing of -11; the other three
  // add theirs once.
  const fortune = dayFortune(toDayNumber(year, month, day), man);
  expect([fortune.score, fortune.cyScore, fortune.qgScore, fortune.syScore]).toEqual(scores);
  expect([...fortune.encounters, fortune.festival].filter(Boolean)).toEqual(tags);
});

test("the reading names the roles of day and month", () =>
  expect(dayFortune(toDayNumber(2026, 6, 19), man).yunShiAnalyze).toBe(
    "甲子日，伤官为闲神，比肩为用神；甲午月，伤官为闲神，偏财为仇神。",
  ));

// The day is 癸亥, which clashes in stem and branch with 丁巳, the pillar of the hour, and with no
// other.
test("nothing meets the pillar of an hour that nobody knows", () => {
  const day = toDayNumber(2026, 6, 18);
  expect(dayFortune(day, man).encounters).toEqual(["克冲到时柱"]);
  expect(dayFortune(day, { ...man, hourUnknown: 1 }).encounters).toEqual([]);
});
