import { expect, test } from "vitest";
import { JulianDay, SolarDay, SolarTerm, SolarTime } from "../index.ts";

const day = (date: string) => new SolarDay(...(date.split("-").map(Number) as [number, number, number]));

test.each([
  ["1582-10-04", 1, "1582年10月15日"],
  ["1582-10-15", -1, "1582年10月4日"],
  ["1500-02-28", 1, "1500年2月29日"],
  ["1700-02-28", 1, "1700年3月1日"],
  ["2000-02-28", 1, "2000年2月29日"],
  ["0001-01-01", 3652060, "9999年12月31日"],
])("%s and %i days are %s", (date, days, result) => {
  const other = day(date).next(days);
  expect(String(other)).toBe(result);
  expect(other.subtract(day(date))).toBe(days);
});

test.each([
  ["1582-10-10", "illegal solar day: 1582-10-10"],
  ["1700-02-29", "illegal solar day: 1700-2-29"],
  ["2024-13-0", "illegal solar day: 2024-13-0"],
  ["2024-13-1", "illegal solar month: 13"],
  ["0-1-1", "illegal solar year: 0"],
])("refuses %s", (date, message) => {
  expect(() => day(date)).toThrow(message);
});

test("a day before the first year does not exist", () => {
  expect(() => new SolarDay(1, 1, 1).next(-1)).toThrow("illegal solar year: 0");
});

test.each([
  [-1, "2023年12月31日 23:59:59"],
  [86400, "2024年1月2日 00:00:00"],
  [3661, "2024年1月1日 01:01:01"],
])("%i seconds from midnight", (seconds, result) => {
  const midnight = new SolarTime(2024, 1, 1, 0, 0, 0);
  const time = midnight.next(seconds);
  expect(String(time)).toBe(result);
  expect(time.subtract(midnight)).toBe(seconds);
});

test("a clock ends at 23:59:59", () => {
  expect(() => new SolarTime(2023, 2, 30, 24, 0, 0)).toThrow("illegal hour: 24");
  expect(() => new SolarTime(2023, 2, 28, 23, -1, 0)).toThrow("illegal minute: -1");
});

test("Julian days count from noon", () => {
  const noon = new JulianDay(2451545);
  expect(`${noon} ${noon.getSolarTime()} 周${noon.getWeek()}`).toBe("2451545.0 2000年1月1日 12:00:00 周六");
  expect(day("2000-01-01").getJulianDay().getName()).toBe("2451544.5");
  expect(day("1582-10-04").getJulianDay().getName()).toBe("2299159.5");
});

test("a second that is nearly over becomes the next minute, hour and day", () => {
  expect(String(new JulianDay(2451544.5 - 0.2 / 86400).getSolarTime())).toBe("2000年1月1日 00:00:00");
});

test("terms beyond the year are carried into the next or the one before", () => {
  const texts = [24, -1, 23, 0].map((index) => {
    const term = new SolarTerm(2024, index);
    return `${term.year} ${term} ${term.getSolarDay()}`;
  });
  expect(texts).toEqual([
    "2025 冬至 2024年12月21日",
    "2023 大雪 2023年12月7日",
    "2024 大雪 2024年12月6日",
    "2024 冬至 2023年12月22日",
  ]);
  expect(() => SolarTerm.fromName(2024, "小春")).toThrow("illegal name: 小春");
});

test("a day takes its solar term whole, a moment from the exact second on", () => {
  const start = new SolarTerm(2024, 3).getJulianDay().getSolarTime();
  expect(`${start.getSolarDay().getTermDay()} ${start.getSolarDay().next(-1).getTermDay()}`).toBe(
    "立春第1天 大寒第15天",
  );
  expect(`${start.next(-1).getTerm()} ${start.getTerm()}`).toBe("大寒 立春");
});

test("a moment follows the Sun also where an old almanac had the term on another day", () => {
  const term = new SolarTerm(1500, 3);
  const start = term.getJulianDay().getSolarTime();
  expect(start.getSolarDay().subtract(term.getSolarDay())).toBe(-1);
  expect(`${start.next(-1).getTerm()} ${start.getTerm()}`).toBe("大寒 立春");
});
