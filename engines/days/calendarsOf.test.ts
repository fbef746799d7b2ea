/*
 * Compares whole entries as joined text, so a change in the order of calendars or remarks fails
 * here too.
 */
import { expect, test } from "vitest";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { calendarsOf, lunarLabel } from "./calendarsOf.ts";

const read = (year: number, month: number, day: number) =>
  calendarsOf(toDayNumber(year, month, day)).map(({ title, date, remarks }) => [title, date, ...remarks].join(" "));

test("a day in a leap month", () =>
  expect(read(2025, 7, 25)).toEqual([
    "公历 2025-07-25",
    "农历 2025年闰六月初一",
    "佛历 2569年闰六月初一 十斋日 朔望斋",
    "道历 4722年闰六月初一",
    "干支历 乙巳年 癸未月 乙未日",
  ]));

test("festivals stand beside the date, those of the Taoists below it", () => {
  expect(read(2024, 2, 9).slice(0, 2)).toEqual(["公历 2024-02-09", "农历 2023年腊月三十 除夕"]);
  // The Taoist entry is the fourth, and its festivals have a field of their own, which the read
  // helper leaves out.
  const tao = calendarsOf(toDayNumber(2024, 12, 21))[3];
  expect(tao?.festivals).toEqual(["元始天尊圣诞", "北方玄上玉宸天尊同黑帝五炁天君下降"]);
});

test("the first day of a lunar month bears its name", () =>
  expect([25, 26].map((day) => lunarLabel(toDayNumber(2025, 7, day)))).toEqual(["闰六月", "初二"]));
