import { expect, test } from "vitest";
import { LunarFestival } from "../festival/LunarFestival.ts";
import { SolarDay } from "../solar/SolarDay.ts";
import { LegalHoliday } from "./LegalHoliday.ts";

function count(values: (string | number | boolean)[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const value of values) counts[`${value}`] = (counts[`${value}`] ?? 0) + 1;
  return counts;
}

test("the calendar has every announced day up to 2026, in order", () => {
  const all = LegalHoliday.getAll().filter(({ target }) => target.year <= 2026);
  expect(all.slice(0, -1).map((one) => one.next())).toEqual(all.slice(1));
  expect(count(all.map((one) => one.work))).toEqual({ true: 165, false: 695 });
  expect(Object.values(count(all.map((one) => one.day.year)))).toEqual([
    2, 30, 28, 28, 31, 32, 33, 32, 33, 37, 35, 33, 41, 32, 36, 36, 33, 36, 34, 36, 38, 39, 35, 38, 33, 39,
  ]);
  expect(count(all.map((one) => one.name))).toMatchObject({ 元旦: 78, 春节: 231, 端午节: 66, 抗战胜利日: 4 });
});

test.each([
  ["2001-12-29", "2001年12月29日 元旦(班)", "2002-1-1"],
  ["2002-1-1", "2002年1月1日 元旦(休)", "2002-1-1"],
  ["2013-1-5", "2013年1月5日 元旦(班)", "2013-1-1"],
  ["2015-9-6", "2015年9月6日 抗战胜利日(班)", "2015-9-3"],
  ["2020-10-1", "2020年10月1日 国庆中秋(休)", "2020-10-1"],
  ["2025-10-6", "2025年10月6日 国庆中秋(休)", "2025-10-1"],
  ["2026-10-10", "2026年10月10日 国庆节(班)", "2026-10-1"],
  ["2027-2-13", "2027年2月13日 春节(休)", "2027-2-6"],
])("%s is %s", (date, text, target) => {
  const [year, month, day] = date.split("-").map(Number) as [number, number, number];
  const holiday = new SolarDay(year, month, day).getLegalHoliday();
  expect(String(holiday)).toBe(text);
  expect([holiday?.target.year, holiday?.target.month, holiday?.target.day].join("-")).toBe(target);
});

test("other days, unknown years and impossible dates have none", () => {
  expect(LegalHoliday.fromYmd(2024, 3, 12)).toBeUndefined();
  expect(LegalHoliday.fromYmd(2000, 1, 1)).toBeUndefined();
  expect(LegalHoliday.fromYmd(9999, 1, 1)).toBeUndefined();
  expect(LegalHoliday.fromYmd(2024, 4, 31)).toBeUndefined();
});

test("the traditional holidays stand on their dates", () => {
  const festivals = new Map([
    ["春节", 0],
    ["清明节", 4],
    ["端午节", 5],
    ["中秋节", 8],
  ]);
  for (const { name, target } of LegalHoliday.getAll()) {
    const festival = festivals.get(name);
    if (festival === undefined) continue;
    expect(LunarFestival.fromIndex(target.year, festival)?.day.getSolarDay()).toEqual(target);
  }
});
