/*
 * Checks when luck begins and which way it runs. Each birth passes from a Gregorian time through
 * its lunar date and eight characters to the luck, so a wrong jie or year stem shows here too.
 */
import { expect, test } from "vitest";
import { Solar } from "./index.ts";

/**
 * Yun compares with 1 alone; another number counts as a woman.
 */
const MAN = 1;
const WOMAN = 0;

/** 小寒 of 2024 came on 6 January at 04:49, 立春 on 4 February at 16:27, 惊蛰 on 5 March at 10:22. */
test.each([
  ["seven days and four double hours before the jie", [2024, 2, 27, 2], MAN, true, [2, 5, 10]],
  ["late on a day, before a jie in the morning", [2024, 2, 4, 23], MAN, true, [9, 10, 0]],
  ["backward to the jie before", [2024, 2, 27, 2], WOMAN, false, [7, 5, 20]],
  ["before 立春 the year is still 癸卯", [2024, 1, 20, 12], MAN, false, [4, 9, 10]],
] as const)("luck begins %s", (_, [year, month, day, hour], gender, forward, start) => {
  // In the first row 7 days and 4 double hours make 88 double hours: 29 months, which are 2 years
  // and 5 months, and 1 left over for 10 days.
  const yun = Solar.fromYmdHms(year, month, day, hour, 0, 0).getLunar().getEightChar().getYun(gender);
  expect(yun.forward).toBe(forward);
  expect([yun.startYear, yun.startMonth, yun.startDay]).toEqual(start);
});

test("the cycles follow each other in tens of years and in pairs", () => {
  const yun = Solar.fromYmdHms(2024, 2, 27, 2, 0, 0).getLunar().getEightChar().getYun(WOMAN);
  expect(yun.getStartSolar().toYmd()).toBe("2031-08-16");
  const cycles = yun
    .getDaYunBy()
    .map((cycle) => [cycle.startYear, cycle.endYear, cycle.startAge, cycle.endAge, cycle.getGanZhi()]);
  expect(cycles).toHaveLength(9);
  expect(cycles.slice(0, 4)).toEqual([
    [2024, 2030, 1, 7, ""],
    [2031, 2040, 8, 17, "乙丑"],
    [2041, 2050, 18, 27, "甲子"],
    [2051, 2060, 28, 37, "癸亥"],
  ]);
});

test("a birth at the very jie, counted backward, starts its luck at once", () => {
  const { solar } = Solar.fromYmd(2024, 2, 20).getLunar().getPrevJie();
  const yun = solar.getLunar().getEightChar().getYun(WOMAN);
  expect(yun.getStartSolar().toYmdHms()).toBe(solar.toYmdHms());
  // Luck starts in the birth year, so the stretch before the first cycle is empty and ends a year
  // before it starts.
  expect(yun.getDaYunBy()[0]).toMatchObject({ startYear: 2024, endYear: 2023, startAge: 1, endAge: 0 });
});
