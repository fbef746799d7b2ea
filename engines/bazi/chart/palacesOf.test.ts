/*
 * Checks the four pillars beside those of a birth, and the stem that rules at its time, for births
 * in China.
 */
import { expect, test } from "vitest";
import { birthChart } from "../birth/birthChart.ts";
import { readBirthTime } from "../birth/readBirthTime.ts";
import { palacesOf } from "./palacesOf.ts";
import { rulingStem } from "./rulingStem.ts";

/**
 * Giving a longitude also turns on true solar time; without one the clock counts.
 */
const chartOf = (time: string, longitude?: number) =>
  birthChart(
    {
      clock: readBirthTime(time, false),
      zone: "Asia/Shanghai",
      longitude,
      summerTime: true,
      trueSolarTime: longitude !== undefined,
    },
    { ziShiWeiMing: 1, xinNianQiShi: 1 },
  );

// Counting from the next month moves 命宫 back by one pillar and 身宫 on by one: 乙未 becomes 甲午, 戊戌
// becomes 己亥.
test.each([
  ["2001-05-20 10:30", undefined, 1, "甲申 戊午 乙未 戊戌"],
  ["1984-02-04 23:45", 75.99, 1, "丁巳 癸酉 己巳 丙子"],
  // After the middle of the month, but before the Sun goes on, and then after it.
  ["2001-05-25 10:30", undefined, 1, "甲申 癸丑 乙未 戊戌"],
  ["2001-05-25 10:30", undefined, 2, "甲申 癸丑 甲午 己亥"],
  ["2001-05-25 10:30", undefined, 3, "甲申 癸丑 乙未 戊戌"],
  ["2001-05-31 10:30", undefined, 3, "甲申 己未 甲午 己亥"],
])("胎元 胎息 命宫 身宫 of %s at %s by method %i", (time, longitude, way, palaces) => {
  const found = palacesOf(chartOf(time, longitude), { mingGong: way, shenGong: way });
  // The text depends on the order in which the palaces are returned.
  expect(Object.values(found).join(" ")).toBe(palaces);
});

// The same evening has 戊 by one book and 庚 by another.
test.each([
  ["2001-05-20 10:30", 1, "丙"],
  ["1984-02-04 23:45", 1, "戊"],
  ["2001-05-11 20:00", 1, "戊"],
  ["2001-05-11 20:00", 3, "庚"],
  ["2001-06-05 20:00", 1, "丙"],
])("at %s by book %i rules %s", (time, source, stem) => {
  expect(rulingStem(chartOf(time), source).getName()).toBe(stem);
});
