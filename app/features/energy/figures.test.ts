import { expect, test } from "vitest";
import { plotScores, pointsOf } from "./periods/trendPoints.ts";
import { weatherText } from "./weatherText.ts";

test.each([
  [{ textDay: "小雨", tempMax: 31, tempMin: 20 }, "26° 小雨"],
  [{ textDay: "", tempMax: -2.5 }, "-3°"],
  [{ textDay: "小雪", tempMin: -0.4 }, "0° 小雪"],
  [{ textDay: "多云" }, "多云"],
])("%j reads %s", (weather, text) => {
  expect(weatherText({ tempMax: undefined, tempMin: undefined, ...weather })).toBe(text);
});

const scores = (count: number) => Array.from({ length: count }, (_, i) => String(i));

test("a month of 31 days has ten points, the last one the mean of four days", () => {
  const points = plotScores(scores(31));
  expect(points).toHaveLength(10);
  expect([points[0], points[9]]).toEqual([1, 28.5]);
  expect(plotScores(scores(11)).slice(-2)).toEqual([8, 9.5]);
});

test("decimals count, and what is no number has no point", () => {
  expect(plotScores(["80.5", "", "无", "40"])).toEqual([80.5, 40]);
  const room = { width: 100, height: 118 };
  expect(pointsOf(["150", "-5"], room)).toEqual([
    { x: 0, y: 8 },
    { x: 100, y: 118 },
  ]);
  expect(pointsOf(["50"], room)).toEqual([{ x: 50, y: 63 }]);
});
