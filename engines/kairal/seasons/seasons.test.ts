import { expect, test } from "vitest";
import { Phase, Phenology, SolarDay } from "../index.ts";

test.each([
  ["the day before", 7, 14, undefined],
  ["the first", 7, 15, "初伏第1天"],
  ["the tenth", 7, 24, "初伏第10天"],
  ["the eleventh", 7, 25, "中伏第1天"],
  ["after twenty more", 8, 13, "中伏第20天"],
  ["from the first 庚 day of autumn", 8, 14, "末伏第1天"],
  ["the last", 8, 23, "末伏第10天"],
  ["the day after", 8, 24, undefined],
])("dog days of 2024, %s", (_, month, day, text) => {
  expect(new SolarDay(2024, month, day).getDogDay()?.toString()).toBe(text);
});

test("the phases of a month", () => {
  const first = new SolarDay(2024, 2, 10);
  const phases = Array.from({ length: 30 }, (_, i) => first.next(i).getLunarDay().getPhaseDay());
  const starts = phases.flatMap((phase, i) => (phase.dayIndex === 0 ? [`${i + 1} ${phase.getPhase()}`] : []));
  // Quarters of February and March 2024 in Beijing: 10th 6:59, 16th 23:01, 24th 20:30, 3rd 23:23, 10th 17:00.
  expect(starts).toEqual([
    "1 新月",
    "2 蛾眉月",
    "7 上弦月",
    "8 盈凸月",
    "15 满月",
    "16 亏凸月",
    "23 下弦月",
    "24 残月",
    "30 新月",
  ]);
});

test("the month of 1880-11-03 began a day after its new moon and still has its own phases", () => {
  const middle = new SolarDay(1880, 11, 17).getLunarDay();
  expect(`${middle} ${middle.getPhaseDay()}`).toBe("农历庚辰年十月十五 满月第1天");
});

test("phases are carried into the months, leap months counted", () => {
  const phase = new Phase(2023, 3, 0);
  const texts = [-1, -8, 8].map((n) => phase.next(n)).map((p) => `${p.lunarYear} ${p.lunarMonth} ${p}`);
  expect(texts).toEqual(["2023 -2 残月", "2023 -2 新月", "2023 4 新月"]);
});

test.each([
  [2024, 12, 21, "蚯蚓结第1天"],
  [2024, 12, 26, "麋角解第1天"],
  [2025, 1, 4, "水泉动第5天"],
  [2024, 8, 6, "大雨行时第6天"],
])("%i-%i-%i is %s", (year, month, day, text) => {
  expect(String(new SolarDay(year, month, day).getPhenologyDay())).toBe(text);
});

test("pentads go by five degrees of the Sun", () => {
  const spring = new Phenology(2024, 18);
  expect(`${spring} ${spring.getThreePhenology()} ${spring.getJulianDay().getSolarTime()}`).toMatch(
    /^玄鸟至 初候 2024年3月20日 11:06/,
  );
  const next = new Phenology(2024, 72);
  expect(`${next.year} ${next}`).toBe("2025 蚯蚓结");
});
