import { expect, test } from "vitest";
import { Solar, SolarUtil } from "./index.ts";

const at = (text: string) => {
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0] = text.split(/[- :]/).map(Number);
  return Solar.fromYmdHms(year, month, day, hour, minute, second);
};

test.each([
  ["1582-10-04", "nextDay", 1, "1582-10-15 00:00:00"],
  ["1582-10-15", "nextDay", -1, "1582-10-04 00:00:00"],
  ["2024-02-28 08:05:00", "nextDay", -365, "2023-02-28 08:05:00"],
  ["2024-01-01 05:00", "nextHour", -7, "2023-12-31 22:00:00"],
  ["2024-12-31 23:10", "nextHour", 1, "2025-01-01 00:10:00"],
  ["2020-01-31", "nextMonth", 1, "2020-02-29 00:00:00"],
  ["2020-03-31", "nextMonth", -1, "2020-02-29 00:00:00"],
  ["2020-01-31", "nextMonth", -13, "2018-12-31 00:00:00"],
  ["1582-09-08", "nextMonth", 1, "1582-10-18 00:00:00"],
  ["1582-08-31", "nextMonth", 2, "1582-10-31 00:00:00"],
  ["2020-02-29", "nextYear", 1, "2021-02-28 00:00:00"],
  ["1581-10-10", "nextYear", 1, "1582-10-20 00:00:00"],
] as const)("%s %s(%i) is %s", (start, step, count, end) => {
  expect(at(start)[step](count).toYmdHms()).toBe(end);
});

test.each<[Parameters<typeof Solar.fromYmdHms>, string]>([
  [[1582, 10, 10, 0, 0, 0], "wrong solar year 1582 month 10 day 10"],
  [[2024, 13, 1, 0, 0, 0], "wrong month 13"],
  [[2024, 1, 0, 0, 0, 0], "wrong day 0"],
  [[1900, 2, 29, 0, 0, 0], "only 28 days in solar year 1900 month 2"],
  [[1582, 10, 32, 0, 0, 0], "only 21 days in solar year 1582 month 10"],
  [[2024, 1, 1, 24, 0, 0], "wrong hour 24"],
  [[2024, 1, 1, 0, 60, 0], "wrong minute 60"],
  [[2024, 1, 1, 0, 0, -1], "wrong second -1"],
  [[2024, Number.NaN, 1, 0, 0, 0], "wrong month NaN"],
])("%j is refused: %s", (fields, message) => {
  expect(() => Solar.fromYmdHms(...fields)).toThrow(message);
});

test("Julian days begin at noon and lead back to their date", () => {
  expect(at("2000-01-01 12:00").getJulianDay()).toBe(2451545);
  expect(at("1582-10-04").getJulianDay()).toBe(2299159.5);
  expect(at("1582-10-15").getJulianDay()).toBe(2299160.5);
  for (const text of ["0001-01-01 00:00:00", "1500-02-29 23:59:59", "1582-10-15 00:00:01", "9999-12-31 12:34:56"]) {
    expect(Solar.fromJulianDay(at(text).getJulianDay()).toYmdHms()).toBe(text);
  }
  const lastMoment = at("2024-01-31 23:59:59").getJulianDay() + 0.7 / 86400;
  expect(Solar.fromJulianDay(lastMoment).toYmdHms()).toBe("2024-02-01 00:00:00");
});

test("counts days across the years, and across the ten that were dropped", () => {
  expect(SolarUtil.getDaysOfYear(1582)).toBe(355);
  expect(SolarUtil.getDaysInYear(1582, 10, 15)).toBe(278);
  expect(SolarUtil.getDaysBetween(2000, 1, 1, 2001, 1, 1)).toBe(366);
  expect(at("2024-03-01 00:00").subtract(at("2024-02-28 23:00"))).toBe(2);
  expect(() => SolarUtil.getDaysBetween(1582, 10, 5, 2000, 1, 1)).toThrow("wrong solar year 1582 month 10 day 5");
});

test.each([
  ["2024-05-12", ["母亲节"], ["全国防灾减灾日", "护士节"]],
  ["2024-03-25", ["全国中小学生安全教育日"], []],
  ["2024-03-24", [], ["世界防治结核病日"]],
  ["2024-10-01", ["国庆节"], ["国际老年人日"]],
])("%s is %j and %j", (date, festivals, others) => {
  expect(at(date).getFestivals()).toEqual(festivals);
  expect(at(date).getOtherFestivals()).toEqual(others);
});

test.each([
  ["2024-12-22", "摩羯"],
  ["2024-01-19", "摩羯"],
  ["2024-01-20", "水瓶"],
  ["2024-03-20", "双鱼"],
  ["2024-03-21", "白羊"],
])("%s stands in %s", (date, sign) => {
  expect(at(date).getXingZuo()).toBe(sign);
});
