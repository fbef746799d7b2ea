import { expect, test } from "vitest";
import {
  DefaultEightCharProvider,
  LunarSect2EightCharProvider,
  SixtyCycleYear,
  SolarDay,
  SolarTerm,
  SolarTime,
} from "../index.ts";

const pillarsOf = (time: SolarTime) => time.getSixtyCycleHour().getEightChar().getName();

test.each([
  ["2000-01-07", "己卯年丁丑月甲子日"],
  ["2000-03-07", "庚辰年己卯月甲子日"],
  ["2024-02-03", "癸卯年乙丑月丁酉日"],
  ["2024-02-04", "甲辰年丙寅月戊戌日"],
  ["2024-12-31", "甲辰年丙子月己巳日"],
  ["2025-02-03", "乙巳年戊寅月癸卯日"],
])("%s is %s, whole", (date, text) => {
  const day = new SolarDay(...(date.split("-").map(Number) as [number, number, number]));
  expect(String(day.getLunarDay().getSixtyCycleDay())).toBe(text);
});

test("year and month change at the very second of 立春", () => {
  const start = new SolarTerm(2024, 3).getJulianDay().getSolarTime();
  expect(pillarsOf(start.next(-1))).toBe("癸卯 乙丑 戊戌 庚申");
  expect(pillarsOf(start)).toBe("甲辰 丙寅 戊戌 庚申");
});

test("from 23:00 to midnight the rules differ in the day pillar alone", () => {
  const hour = new SolarTime(2024, 2, 10, 23, 30, 0).getLunarHour();
  expect(String(new DefaultEightCharProvider().getEightChar(hour))).toBe("甲辰 丙寅 乙巳 丙子");
  expect(String(new LunarSect2EightCharProvider().getEightChar(hour))).toBe("甲辰 丙寅 甲辰 丙子");
  expect(String(hour.getSixtyCycleHour().getSixtyCycleDay().getSolarDay())).toBe("2024年2月10日");
});

test("the twelve hours of a day begin the evening before", () => {
  const hours = new SolarDay(2024, 2, 10).getLunarDay().getSixtyCycleDay().getHours();
  expect(hours.map((hour) => hour.getSixtyCycle()).join(" ")).toBe(
    "甲子 乙丑 丙寅 丁卯 戊辰 己巳 庚午 辛未 壬申 癸酉 甲戌 乙亥",
  );
  expect(new Set(hours.map((hour) => hour.getDay().getName()))).toEqual(new Set(["甲辰"]));
  expect(String(hours[0]?.getSolarTime())).toBe("2024年2月9日 23:00:00");
});

test("months move through the years, and the years have an end", () => {
  const first = new SixtyCycleYear(2024).getFirstMonth();
  expect([-1, 0, 11, 12].map((n) => String(first.next(n)))).toEqual([
    "癸卯年乙丑月",
    "甲辰年丙寅月",
    "甲辰年丁丑月",
    "乙巳年戊寅月",
  ]);
  expect(() => new SixtyCycleYear(10000)).toThrow("illegal sixty cycle year: 10000");
});
