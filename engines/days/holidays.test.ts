/*
 * Checks the lists of holidays from both ends: the short list around a day, and the groups by year
 * behind each tab. Legal holidays depend on the years that have a notice, here 2002 to 2027, so
 * many cases stand at or beyond those limits. The other tabs are calculated for the year asked and
 * yield one group.
 */
import { expect, test } from "vitest";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { buildDetailHolidayList, buildYearGroups, lastPassedItem } from "./holidays.ts";

// One passed entry and up to three to come; a holiday on the day itself counts as coming, hence
// 国庆中秋 0. On 1 March 2028 nothing is to come, so the last one of 2027 stands alone.
test.each([
  [2025, 10, 1, ["端午节 -123", "国庆中秋 0", "元旦 92", "春节 139"]],
  [2025, 3, 1, ["春节 -31", "清明节 34", "劳动节 61", "端午节 91"]],
  [2027, 9, 16, ["中秋节 -1", "国庆节 15"]],
  [2028, 3, 1, ["国庆节 -152"]],
  [1995, 1, 1, []],
])("the holidays around %i-%i-%i", (year, month, day, expected) => {
  const items = buildDetailHolidayList(toDayNumber(year, month, day));
  expect(items.map(({ name, daysFromToday }) => `${name} ${daysFromToday}`)).toEqual(expected);
});

// The next year joins if the year itself has a notice or comes just before the first one: 2001
// brings 2002, while 2030 stays alone.
test.each([
  [2025, [2025, 2026]],
  [2027, [2027, 2028]],
  [2030, [2030]],
  [2001, [2001, 2002]],
  [1995, [1995]],
])("seen from %i the legal holidays have the years %j, empty where there was no notice", (year, years) => {
  const groups = buildYearGroups("legal", toDayNumber(year, 7, 1));
  expect(groups.map((group) => group.year)).toEqual(years);
  expect(groups.filter(({ items }) => items.length === 0).map((group) => group.year)).toEqual(
    years.filter((each) => each < 2002 || each > 2027),
  );
});

test("an entry names its lunar year, and tells how far away it is", () => {
  const [group] = buildYearGroups("legal", toDayNumber(2025, 1, 2));
  expect(group?.items[0]).toEqual({
    name: "元旦",
    date: toDayNumber(2025, 1, 1),
    dateText: "2025年01月01日",
    weekdayText: "周三",
    lunarText: "2024年十二月初二",
    daysFromToday: -1,
  });
});

// The traditional list opens with 腊八节 and 除夕 because these still belong to the lunar year 2024.
test.each([
  ["traditional", 13, "腊八节 除夕 春节 元宵节"],
  ["modern", 10, "元旦 妇女节 植树节 劳动节"],
  ["solarTerm", 24, "小寒 大寒 立春 雨水"],
  ["phenology", 72, "雁北乡 鹊始巢 雉始雊 鸡始乳"],
  ["dogDay", 30, "初伏第1天 初伏第2天 初伏第3天 初伏第4天"],
] as const)("the year 2025 in the tab %s", (tab, count, first) => {
  const [group, ...others] = buildYearGroups(tab, toDayNumber(2025, 8, 8));
  expect(others).toEqual([]);
  expect(group?.items).toHaveLength(count);
  expect(
    group?.items
      .slice(0, 4)
      .map(({ name }) => name)
      .join(" "),
  ).toBe(first);
});

// Terms fell on earlier dates then, so this guards the spare places that the lists calculate at
// both ends before they filter by year.
test("before the calendar reform a year has its 24 terms and 72 pentads too", () => {
  const day = toDayNumber(1500, 1, 1);
  expect(buildYearGroups("solarTerm", day)[0]?.items).toHaveLength(24);
  expect(buildYearGroups("phenology", day)[0]?.items).toHaveLength(72);
});

test("an entry on the day itself has not passed", () => {
  const day = toDayNumber(2025, 8, 8);
  const dogDays = buildYearGroups("dogDay", day);
  expect(lastPassedItem(dogDays, day)?.name).toBe("中伏第9天");
  expect(dogDays[0]?.items.find(({ date }) => date === day)?.name).toBe("中伏第10天");
  // The first term of 2025 comes after 1 January, so nothing has passed yet.
  expect(
    lastPassedItem(buildYearGroups("solarTerm", toDayNumber(2025, 1, 1)), toDayNumber(2025, 1, 1)),
  ).toBeUndefined();
});
