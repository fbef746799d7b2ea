/*
 * Checks month pages and week rows cell by cell, at the places where plain date arithmetic would
 * fail: the gap of October 1582, the first day of the calendar and the days after the last one
 * that can be chosen. Both helpers go through the month number that calendarMonth takes as its
 * key.
 */
import { expect, test } from "vitest";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { calendarMonth, calendarWeek } from "./calendarMonth.ts";
import { monthOf } from "./calendarPages.ts";

const page = (year: number, month: number) => calendarMonth(monthOf(toDayNumber(year, month, 1)));
const labelOf = (year: number, month: number, day: number) =>
  page(year, month).find((each) => each?.day === toDayNumber(year, month, day))?.label;

test("a month's page has its festivals, terms, days off and working days", () => {
  // The page runs from 29 December to 8 February, so 外 marks the February days, as in 1接神日辛丑休外.
  const marked = page(2025, 1).flatMap((each) =>
    each?.badge ? `${each.number}${each.label}${each.pillar}${each.badge}${each.isOutside ? "外" : ""}` : [],
  );
  expect(marked).toEqual([
    "1元旦庚午休",
    "26廿七乙未班",
    "28除夕丁酉休",
    "29春节戊戌休",
    "30初二己亥休",
    "31初三庚子休",
    "1接神日辛丑休外",
    "2隔开日壬寅休外",
    "3立春癸卯休外",
    "4人日甲辰休外",
    "8十一戊申班外",
  ]);
});

test("the day after 4 October 1582 is the 15th, a Friday", () => {
  const week = calendarWeek(toDayNumber(1582, 10, 15)).map((each) => each?.number);
  expect(week).toEqual([30, 1, 2, 3, 4, 15, 16]);
  // 31 days less the ten that were skipped.
  expect(page(1582, 10).filter((each) => each?.isOutside === false)).toHaveLength(21);
});

test("the calendar begins on a Saturday, and its last page looks into a year that cannot be chosen", () => {
  // Six cells of the first row lie before day one and stay undefined.
  expect(page(1, 1).findIndex((each) => each !== undefined)).toBe(6);
  expect(calendarWeek(toDayNumber(1, 1, 1)).filter(Boolean)).toHaveLength(1);
  const [eve, newYear] = page(2099, 12).slice(32, 34);
  expect(eve).toMatchObject({ number: 31, isSupported: true });
  expect(newYear).toMatchObject({ number: 1, label: "元旦", isHighlighted: false, isSupported: false });
});

// Some rows settle a precedence: 4 February 2019 is 除夕 before 立春, and 10 October 1900 keeps its
// lunar day because modern observances start in 1950.
test.each([
  [2025, 5, 1, "劳动节"],
  [2025, 9, 3, "抗战胜利"],
  [2025, 9, 18, "九一八"],
  [2025, 3, 15, "消费者日"],
  [2025, 10, 16, "廿五"],
  [2026, 4, 5, "清明节"],
  [2025, 2, 3, "立春"],
  [2028, 2, 4, "立春"],
  [2026, 8, 7, "立秋"],
  [2019, 2, 4, "除夕"],
  [2030, 4, 5, "清明节"],
  [1900, 10, 10, "十七"],
  [1582, 10, 1, "十五"],
])("%i-%i-%i is labelled %s", (year, month, day, label) => expect(labelOf(year, month, day)).toBe(label));
