import { expect, test } from "vitest";
import { SolarTimeCalculator, wallTime, zoneOffset } from "./index.ts";

test.each([
  ["2023-01-01 12:00", 120, { day: 1, hour: 11, minute: 57, second: 5, millisecond: 750 }],
  ["2023-01-01 12:00", 116.4, { day: 1, hour: 11, minute: 42, second: 41, millisecond: 750 }],
  ["2023-11-02 12:00", 120, { day: 2, hour: 12, minute: 16, second: 22, millisecond: 738 }],
  ["2023-01-01 00:10", 116.4, { year: 2022, month: 12, day: 31, hour: 23, minute: 52 }],
])("%s at %d° is %o by the sun", (clock, longitude, solar) => {
  expect(SolarTimeCalculator.calculateTrueSolarTime(wallTime(clock), longitude, 8)).toMatchObject(solar);
});

test("without a place there is no solar time", () => {
  expect(() => SolarTimeCalculator.calculateTrueSolarTime(wallTime("2023-01-01 12:00"), Number.NaN, 8)).toThrow(
    RangeError,
  );
});

test.each([
  // The first summer time of 1986 began on 4 May at 02:00; the last ended on 15 September 1991.
  ["Asia/Shanghai", "1986-05-04 01:59", 480, 0],
  ["Asia/Shanghai", "1986-05-04 03:00", 480, 60],
  ["Asia/Shanghai", "1988-07-01 12:00", 480, 60],
  ["Asia/Shanghai", "1991-09-15 01:59", 480, 60],
  ["Asia/Shanghai", "1991-09-15 02:00", 480, 0],
  ["Asia/Shanghai", "2024-07-01 12:00", 480, 0],
  // In the war only the clocks of Shanghai were changed.
  ["Asia/Shanghai", "1944-01-01 12:00", 480, 60],
  ["Asia/Chongqing", "1944-01-01 12:00", 480, 0],
  ["Asia/Chongqing", "1919-07-01 12:00", 480, 0],
  ["Asia/Chongqing", "1948-07-01 12:00", 480, 60],
  ["Asia/Chongqing", "1988-07-01 12:00", 480, 60],
  // By the rule of today: the last Sunday of March, the first one of November.
  ["Europe/Berlin", "2060-03-28 01:00", 60, 0],
  ["Europe/Berlin", "2060-03-28 03:00", 60, 60],
  ["America/New_York", "2100-11-06 12:00", -300, 60],
  ["America/New_York", "2100-11-07 12:00", -300, 0],
  // Western Canada put its clocks back no more.
  ["America/Vancouver", "2025-12-15 12:00", -480, 0],
  ["America/Vancouver", "2026-12-15 12:00", -420, 0],
  ["America/Edmonton", "2050-01-15 12:00", -360, 0],
  ["Europe/London", "1944-07-01 12:00", 0, 120],
  ["Europe/Dublin", "1990-07-01 12:00", 0, 60],
  ["America/New_York", "2024-07-01 12:00", -300, 60],
  ["Asia/Kolkata", "1990-01-01 12:00", 330, 0],
])("%s on %s: %i and %i minutes", (zone, clock, standard, summer) => {
  expect(zoneOffset(zone, wallTime(clock))).toEqual({ standard, summer });
});

test("before zones a town had its own time", () => {
  expect(zoneOffset("Asia/Shanghai", wallTime("1893-12-26 08:00"))).toBeUndefined();
  expect(zoneOffset("Asia/Atlantis", wallTime("1993-12-26 08:00"))).toBeUndefined();
});
