import { expect, test } from "vitest";
import { LunarDay, LunarHour, LunarMonth, LunarYear, SolarDay } from "../index.ts";

/** Every day of the years, by its lunar date and back. */
function expectRoundTrip(firstYear: number, lastYear: number) {
  const lost: string[] = [];
  for (let day = new SolarDay(firstYear, 1, 1); day.year <= lastYear; day = day.next(1)) {
    const { year, month, day: dayOfMonth } = day.getLunarDay();
    if (!new LunarDay(year, month, dayOfMonth).getSolarDay().equals(day)) lost.push(String(day));
  }
  expect(lost).toEqual([]);
}

test("every day from 1600 to 2400 has a lunar date that leads back to it", () => expectRoundTrip(1600, 2400));

test("so have the days of the old reforms, when years began a month early", () => expectRoundTrip(1, 241));

test("the first and the last day of the calendar have lunar dates", () => {
  expect(String(new SolarDay(1, 1, 1).getLunarDay())).toBe("农历庚申年十一月十八");
  expect(String(new SolarDay(9999, 12, 31).getLunarDay())).toBe("农历己亥年十二月初二");
});

test("a leap month follows the month of its number and counts as a month", () => {
  const months = [0, 1, 2, 3, 12, 13, -1].map((n) => new LunarMonth(2023, 1).next(n));
  expect(months.map((month) => `${month.year} ${month.getName()} ${month.getIndexInYear()}`)).toEqual([
    "2023 正月 0",
    "2023 二月 1",
    "2023 闰二月 2",
    "2023 三月 3",
    "2023 十二月 12",
    "2024 正月 0",
    "2022 十二月 11",
  ]);
  const leapMonth = new LunarMonth(2023, -2);
  expect(`${leapMonth} ${leapMonth.getSixtyCycle()} ${leapMonth.getSeason()}`).toBe("农历癸卯年闰二月 乙卯 仲春");
  const keys = [new LunarMonth(2023, 2), leapMonth, new LunarMonth(2023, 3)].map((month) => month.getCompareIndex());
  expect(keys).toEqual([20230400, 20230500, 20230600]);
});

test("the day after a month's last is the first of the next, leap or not", () => {
  expect(String(new LunarDay(2023, 2, 30).next(1))).toBe("农历癸卯年闰二月初一");
  expect(String(new LunarDay(2023, -2, 29).next(1))).toBe("农历癸卯年三月初一");
});

test.each([
  [() => new LunarMonth(2024, 13), "illegal lunar month: 13"],
  [() => new LunarMonth(2024, 0), "illegal lunar month: 0"],
  [() => new LunarMonth(2024, -4), "illegal leap month -4 in lunar year 2024"],
  [() => new LunarMonth(10000, -4), "illegal lunar year: 10000"],
  [() => new LunarMonth(10000, 4).getDayCount(), "illegal lunar year: 10000"],
  [() => new LunarMonth(-1, 1).getDayCount(), "illegal lunar year: -2"],
  [() => new LunarDay(2024, 1, 0), "illegal lunar day 0"],
  [() => new LunarDay(2024, 1, 30), "illegal day 30 in 农历甲辰年正月"],
  [() => new LunarHour(2024, 1, 30, 24, 0, 0), "illegal hour: 24"],
])("%s is refused", (make, message) => {
  expect(make).toThrow(message);
});

test("the year −1 has a leap eleventh month", () => {
  expect(new LunarYear(-1).getLeapMonth()).toBe(11);
});

test.each([
  [0, "子时 甲子"],
  [1, "丑时 乙丑"],
  [2, "丑时 乙丑"],
  [22, "亥时 乙亥"],
  [23, "子时 丙子"],
])("at %i o'clock of a 甲子 day", (hour, expected) => {
  const { year, month, day } = new SolarDay(2000, 1, 7).getLunarDay();
  const time = new LunarHour(year, month, day, hour, 0, 0);
  expect(`${time.getName()} ${time.getSixtyCycle()}`).toBe(expected);
});
