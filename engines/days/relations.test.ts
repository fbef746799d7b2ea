/*
 * Checks how days are compared with a birth: by named relations between pillars, by pillars
 * derived from a birthday text, and by the activities that suit a chart. Most cases scan a month
 * with daysOf and compare the dates that remain, so a shift of one day in the pillars shows up at
 * once.
 */
import { expect, test } from "vitest";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { chartYiJi } from "./chartYiJi.ts";
import { matchesRelations, matchesRelationType, pillarsFromBirthday } from "./relations.ts";

/** The days of a month for which something holds. */
const daysOf = (year: number, month: number, holds: (day: number) => boolean) =>
  Array.from({ length: 28 }, (_, i) => i + 1)
    .concat(month === 1 ? [29, 30, 31] : [29, 30])
    .filter((day) => holds(toDayNumber(year, month, day)));

test.each([
  ["天克地冲", [7]],
  ["天合地合", [26]],
  ["六冲", [7, 19, 31]],
])("somebody born on a 甲子 day finds %s on these days of January 2024", (relation, days) => {
  // 1 January 2024 is itself a 甲子 day. Six days later comes 庚午, where 甲庚 and 子午 clash together;
  // the 19th and 31st repeat only the branch 午.
  const birth = { yearPillar: "癸亥", monthPillar: "甲子", dayPillar: "甲子" };
  expect(daysOf(2024, 1, (day) => matchesRelations([relation], birth, "day", day))).toEqual(days);
});

// Only the two characters of a pillar are read, so 甲卯 works although it is none of the sixty. A
// relation of whole pillars needs both parts: 戊子 and 甲午 clash in their branches but not in their
// stems. The name "constructor" must find nothing, as it would not if the tables were plain
// objects.
test.each([
  ["相刑", "甲午", "丙午", true],
  ["相刑", "甲子", "丙子", false],
  ["相刑", "甲卯", "丙子", true],
  ["天克地冲", "甲子", "庚午", true],
  ["天克地冲", "戊子", "甲午", false],
  ["天合地合", "甲子", "己丑", true],
  ["constructor", "甲子", "己丑", false],
])("%s between %s and %s: %s", (relation, one, other, expected) =>
  expect(matchesRelationType(relation, one, other)).toBe(expected),
);

test("year and month are compared from the date of their term on", () => {
  // From 4 February 2024 the year is 甲辰 and the month 丙寅, so 辰 meets 戌 and 寅 meets 申 on the same
  // date, days before the lunar new year.
  const birth = { yearPillar: "戊戌", monthPillar: "壬申", dayPillar: "甲子" };
  const opening = daysOf(2024, 2, (day) => matchesRelations(["六冲"], birth, "year", day))[0];
  expect([opening, daysOf(2024, 2, (day) => matchesRelations(["六冲"], birth, "month", day))[0]]).toEqual([4, 4]);
});

test("a birthday gives the pillars of its whole date, another text none", () => {
  const first = { yearPillar: "庚午", monthPillar: "庚辰", dayPillar: "丙寅" };
  // 23:30 must not move the birth on to the next day's pillar.
  expect(["1990-05-01 23:30", "1990-05-01"].map(pillarsFromBirthday)).toEqual([first, first]);
  // The first two texts fail the pattern; the last two pass it but name dates that do not exist,
  // 10 October 1582 being among those skipped by the Gregorian reform.
  expect(["", "1990-正月-初五 12:00", "1990-02-30 12:00", "1582-10-10"].map(pillarsFromBirthday)).toEqual(
    Array(4).fill(undefined),
  );
});

test("a day suits a chart by the gods of its stem and branch, never what it also forbids, and always care for elders", () => {
  const man = { dayPillar: "癸未" };
  expect(chartYiJi(man, toDayNumber(2026, 6, 19))).toEqual({
    yi: "演讲 探索 手作 美发 观影 交友 叙旧 打球 慢跑".split(" "),
    ji: "就职 开会 协商 策划 约会 表白 追求 桃花 旅行".split(" "),
  });
  expect(daysOf(2026, 6, (day) => chartYiJi(man, day).yi.includes("约会"))).toEqual([1, 2, 12, 13, 22, 25]);
  // Sixty consecutive day numbers meet each day pillar once.
  for (let day = 0; day < 60; day++) {
    const { yi, ji } = chartYiJi({ dayPillar: "甲子" }, day);
    expect(yi.filter((word) => ji.includes(word))).toEqual([]);
    expect(ji).not.toContain("孝敬长辈");
  }
});

test("a child is told neither of love nor of work, and the dead nothing", () => {
  const day = toDayNumber(2026, 6, 19);
  // This is the adult's list for the same day and chart, without 就职 and 开会 for work and 约会, 表白, 追求
  // and 桃花 for love.
  expect(chartYiJi({ dayPillar: "癸未", stage: "child" }, day).ji).toEqual(["协商", "策划", "旅行"]);
  expect(chartYiJi({ dayPillar: "癸未", stage: "over" }, day)).toEqual({ yi: [], ji: [] });
});
