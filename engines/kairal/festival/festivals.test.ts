import { expect, test } from "vitest";
import { LunarDay, LunarFestival, SolarDay, SolarFestival } from "../index.ts";

test("the traditional festivals of a lunar year, and each is found again on its day", () => {
  const dates = Array.from({ length: 13 }, (_, i) => {
    const festival = LunarFestival.fromIndex(2024, i) as LunarFestival;
    expect(festival.day.getFestival()?.getName()).toBe(festival.getName());
    const { month, day } = festival.day.getSolarDay();
    return `${festival.getName()} ${month}-${day}`;
  });
  expect(dates).toEqual([
    "春节 2-10",
    "元宵节 2-24",
    "龙头节 3-11",
    "上巳节 4-11",
    "清明节 4-4",
    "端午节 6-10",
    "七夕节 8-10",
    "中元节 8-18",
    "中秋节 9-17",
    "重阳节 10-11",
    "冬至节 12-21",
    "腊八节 1-7",
    "除夕 1-28",
  ]);
});

test("除夕 is the last day of the twelfth month, whether that has 29 days or 30", () => {
  expect(String(new SolarDay(2025, 1, 28).getLunarDay().getFestival())).toBe("农历甲辰年十二月廿九 除夕");
  expect(String(new SolarDay(2024, 2, 9).getLunarDay().getFestival())).toBe("农历癸卯年十二月三十 除夕");
  expect(new SolarDay(2024, 2, 8).getLunarDay().getFestival()).toBeUndefined();
});

test("a leap month has no festivals of its own, and a term festival lasts one day", () => {
  expect(new LunarDay(2023, 2, 2).getFestival()?.getName()).toBe("龙头节");
  expect(new LunarDay(2023, -2, 2).getFestival()).toBeUndefined();
  expect(new SolarDay(2024, 4, 5).getLunarDay().getFestival()).toBeUndefined();
});

test("a modern festival begins with its first year", () => {
  expect(String(new SolarDay(1985, 9, 10).getFestival())).toBe("1985年9月10日 教师节");
  expect(new SolarDay(1984, 9, 10).getFestival()).toBeUndefined();
  expect(SolarFestival.fromIndex(1984, 8)).toBeUndefined();
  const names = Array.from({ length: 10 }, (_, i) => SolarFestival.fromIndex(2024, i)?.getName()).join(" ");
  expect(names).toBe("元旦 妇女节 植树节 劳动节 青年节 儿童节 建党节 建军节 教师节 国庆节");
});

test.each([-1, 13])("there is no festival number %i", (index) => {
  expect(SolarFestival.fromIndex(2024, index)).toBeUndefined();
  expect(LunarFestival.fromIndex(2024, index)).toBeUndefined();
});
