import { expect, test } from "vitest";
import { Lunar, LunarMonth, LunarUtil, LunarYear, Solar } from "./index.ts";

const at = (year: number, month: number, day: number, hour = 0, minute = 0, second = 0) =>
  Solar.fromYmdHms(year, month, day, hour, minute, second).getLunar();

test("every day from 1600 to 2400 is one day after the last and leads back to its date", () => {
  let day = at(1600, 1, 1);
  const end = Solar.fromYmd(2401, 1, 1).dayNumber;
  while (day.solar.dayNumber < end) {
    const { solar } = Lunar.fromYmd(day.year, day.month, day.day);
    const next = day.next();
    const follows = next.day === day.day + 1 || (next.day === 1 && day.day >= 29);
    if (solar.toYmd() !== day.solar.toYmd() || !follows) throw new Error(`${day.solar} is ${day}, then ${next}`);
    day = next;
  }
});

test.each([
  [
    "before 立春 of the day",
    [2024, 2, 4, 0, 0],
    { new: "癸卯", byDay: "甲辰", exact: "癸卯", month: "丙寅", exactMonth: "乙丑" },
  ],
  ["after it", [2024, 2, 4, 16, 28], { new: "癸卯", byDay: "甲辰", exact: "甲辰", month: "丙寅", exactMonth: "丙寅" }],
  ["in January", [2024, 1, 20, 0, 0], { new: "癸卯", byDay: "癸卯", exact: "癸卯", month: "乙丑", exactMonth: "乙丑" }],
  [
    "in December",
    [2023, 12, 20, 0, 0],
    { new: "癸卯", byDay: "癸卯", exact: "癸卯", month: "甲子", exactMonth: "甲子" },
  ],
  [
    "after new year, before 立春",
    [2025, 2, 1, 0, 0],
    { new: "乙巳", byDay: "甲辰", exact: "甲辰", month: "丁丑", exactMonth: "丁丑" },
  ],
] as const)("year and month %s", (_, [year, month, day, hour, minute], pairs) => {
  const lunar = at(year, month, day, hour, minute);
  expect({
    new: lunar.getYearInGanZhi(),
    byDay: lunar.getYearGanByLiChun() + lunar.getYearZhiByLiChun(),
    exact: lunar.getYearInGanZhiExact(),
    month: lunar.getMonthGan() + lunar.getMonthZhi(),
    exactMonth: lunar.getMonthInGanZhiExact(),
  }).toEqual(pairs);
});

test("from 23:00 on the hour belongs to the next day, and only the exact day follows it", () => {
  const lunar = at(2024, 2, 10, 23, 30);
  expect(String(lunar.getEightChar())).toBe("甲辰 丙寅 甲辰 丙子");
  expect(lunar.getDayInGanZhi()).toBe("甲辰");
  expect(lunar.getDayInGanZhiExact()).toBe("乙巳");
  expect(at(2024, 2, 11, 0, 30).getTimeInGanZhi()).toBe("丙子");
});

test("a jie that begins at this very second is the jie in force", () => {
  const spring = at(2024, 2, 1).getNextJie();
  expect(spring.name).toBe("立春");
  const lunar = spring.solar.getLunar();
  expect(lunar.getPrevJie().solar.toYmdHms()).toBe(spring.solar.toYmdHms());
  expect(lunar.getNextJie().name).toBe("惊蛰");
  expect(lunar.getJieQi()).toBe("立春");
  expect(at(2024, 12, 31).getNextJie().solar.toYmd()).toBe("2025-01-05");
  expect(at(2024, 1, 1).getPrevJie().name).toBe("大雪");
});

test("the table of terms names those of the neighbour years apart", () => {
  const table = at(2024, 6, 1).getJieQiTable();
  expect(table.size).toBe(31);
  expect(table.get("冬至")?.toYmd()).toBe("2023-12-22");
  expect(table.get("DONG_ZHI")?.toYmd()).toBe("2024-12-21");
  expect([...table.keys()].at(0)).toBe("DA_XUE");
  expect([...table.keys()].at(-1)).toBe("JING_ZHE");
});

test.each([
  [[2025, 1, 28], ["除夕"], []],
  [[2024, 2, 9], ["除夕"], []],
  [[2024, 2, 10], ["春节"], []],
  [[2024, 4, 3], [], ["寒食节"]],
  [[2024, 3, 15], [], ["春社"]],
  [[2023, 4, 5], [], []],
  [[2024, 8, 18], [], ["中元节"]],
] as const)("%j has the festivals %j and %j", ([year, month, day], festivals, others) => {
  expect(at(year, month, day).getFestivals()).toEqual(festivals);
  expect(at(year, month, day).getOtherFestivals()).toEqual(others);
});

test("leap months are below zero, and what does not exist is refused", () => {
  expect(Lunar.fromYmd(2023, -2, 1).solar.toYmd()).toBe("2023-03-22");
  expect(String(Lunar.fromYmd(2020, -4, 1))).toBe("二〇二〇年闰四月初一");
  expect(String(LunarMonth.fromYm(2020, -4))).toBe("2020年闰四月(29)天");
  expect(LunarYear.fromYear(2033).getMonth(-11)?.dayCount).toBe(29);
  expect(LunarYear.fromYear(2024).getMonthsInYear()).toHaveLength(12);
  expect(() => Lunar.fromYmd(2024, -2, 1)).toThrow("wrong lunar year 2024 month -2");
  expect(() => Lunar.fromYmd(2024, 1, 0)).toThrow("lunar day must bigger than 0");
  expect(() => Lunar.fromYmd(2024, 1, 30)).toThrow("only 29 days in lunar year 2024 month 1");
});

test("a day's activities follow the exact month and the day from midnight on", () => {
  const before = at(2024, 2, 4, 16, 0);
  const after = at(2024, 2, 4, 23, 30);
  expect(before.getDayYi()).toEqual(LunarUtil.getDayYi("乙丑", "戊戌"));
  expect(after.getDayYi()).toEqual(LunarUtil.getDayYi("丙寅", "戊戌"));
  expect(before.getDayYi()).not.toEqual(after.getDayYi());
  expect(LunarUtil.getDayJi("甲丑", "甲子")).toEqual(["无"]);
});

test.each([
  ["23:00", 0],
  ["00:59", 0],
  ["01:00", 1],
  ["22:59", 11],
  ["12:30:45", 6],
  ["noon", 0],
])("%s lies in the double hour %i", (clock, index) => {
  expect(LunarUtil.getTimeZhiIndex(clock)).toBe(index);
});
