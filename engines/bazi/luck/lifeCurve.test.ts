import { expect, test } from "vitest";
import { birthChart } from "../birth/birthChart.ts";
import { readBirthTime } from "../birth/readBirthTime.ts";
import { judgementsOf } from "../judgements/judgementsOf.ts";
import { preset } from "../judgements/rulesInTest.ts";
import { lifeCurve } from "./lifeCurve.ts";
import { luckOf } from "./luckOf.ts";

const place = { zone: "Asia/Chongqing", summerTime: true, trueSolarTime: false };
const chart = birthChart(
  { clock: readBirthTime("2001-05-20 10:30", false), ...place },
  { ziShiWeiMing: 1, xinNianQiShi: 1 },
);
const self = { pillars: chart.pillars, gender: 0, xiJiList: judgementsOf(chart, preset).xiJiList };
const curve = lifeCurve(self, chart, luckOf(chart, 0));

test.each([
  "2001辛巳 1 丙辰 50 38 50 30 庚子 戊戌",
  "2026丙午 26 庚寅 48 42 48 34 庚子 戊戌",
  "2032壬子 32 庚寅 72 78 86 72 壬子 丁未",
  "2039己未 39 己丑 16 10 16 2 壬申 戊辰",
])("age, luck, open, close, high, low, best and worst month of %s", (line) => {
  const lines = curve.map(({ year, age, pillar, luck, open, close, high, low, best, worst }) =>
    [`${year}${pillar}`, age, luck, open, close, high, low, best, worst].join(" "),
  );
  expect(lines).toContain(line);
});

test("a year opens where the last one closed, and the curve ends with the last column of luck", () => {
  expect(curve).toHaveLength(95);
  expect(curve.slice(1).map(({ open }) => open)).toEqual(curve.slice(0, -1).map(({ close }) => close));
  for (const { open, close, high, low } of curve) {
    expect(high).toBeGreaterThanOrEqual(Math.max(open, close));
    expect(low).toBeLessThanOrEqual(Math.min(open, close));
  }
});
