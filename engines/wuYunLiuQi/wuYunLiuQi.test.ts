/*
 * Checks one day in full, then the border between two years, then rules that hold through the
 * cycle of sixty. All moments are Beijing wall times, which minuteOf turns into the minute that
 * wuYunLiuQi takes.
 */
import { describe, expect, test } from "vitest";
import { minuteOf } from "#engines/bazi/index.ts";
import { type Step, wuYunLiuQi } from "./wuYunLiuQi.ts";

const at = (month: number, day: number, hour = 12, minute = 0, year = 2026) =>
  wuYunLiuQi(minuteOf({ year, month, day, hour, minute, second: 0 }));
const datesOf = (steps: readonly Step[]) => steps.map(({ start }) => `${start.month}-${start.day}`).join(" ");

test("a day in June", () => {
  // The steps are taken out, so that what is left can be compared as a whole.
  const { yun, yunNow, qi, qiNow, ...year } = at(6, 19);
  expect(year).toEqual({
    year: "丙午",
    animal: "马",
    daYun: "水运太过",
    organs: "肾、膀胱",
    siTian: "少阴君火",
    zaiQuan: "阳明燥金",
    solarTerm: "芒种",
  });
  // Fire feeds earth: one step from guest to host, hence 客生主.
  const rain = { host: "土", guest: "火", relation: "相顺", term: "客生主", note: "气候调和" };
  expect(yun[yunNow]).toMatchObject({ name: "三之运", ...rain });
  const ruler = { host: "少阳相火", guest: "少阴君火", relation: "君临", term: "君位臣", note: "极度顺畅" };
  expect(qi[qiNow]).toMatchObject({ name: "三之气", ...ruler });
  // Movements are equally long, 73 days and 72 minutes, while the qi below begin with every fourth
  // solar term.
  expect(datesOf(yun)).toBe("1-20 4-3 6-15 8-27 11-8");
  expect(datesOf(qi)).toBe("1-20 3-20 5-21 7-23 9-23 11-22");
});

test("a year begins with the minute of 大寒, and its last steps end with the minute before", () => {
  const [last, first] = [at(1, 20, 9, 44), at(1, 20, 9, 45)];
  expect([last.year, last.yunNow, last.qiNow, last.solarTerm]).toEqual(["乙巳", 4, 5, "小寒"]);
  expect([first.year, first.yunNow, first.qiNow, first.solarTerm]).toEqual(["丙午", 0, 0, "大寒"]);
  const end = { year: 2026, month: 1, day: 20, hour: 9, minute: 44 };
  // Both lists close with the same border, the next 大寒, less one minute.
  expect([last.yun[4]?.end, last.qi[5]?.end]).toEqual([expect.objectContaining(end), expect.objectContaining(end)]);
  // Before 立春, when the year of the four pillars is still the old one.
  expect(at(1, 25).year).toBe("丙午");
});

describe("through all sixty years", () => {
  // 1984 is 甲子, so the index is the year's place in the sixty. July is well past 大寒.
  const years = Array.from({ length: 60 }, (_, i) => at(7, 1, 0, 0, 1984 + i));

  test("司天 is the third guest and 在泉 the sixth", () => {
    for (const { siTian, zaiQuan, qi } of years) expect([qi[2]?.guest, qi[5]?.guest]).toEqual([siTian, zaiQuan]);
    expect(years.slice(0, 6).map(({ siTian }) => siTian.slice(-2))).toEqual("君火 湿土 相火 燥金 寒水 风木".split(" "));
  });

  test("host and guest of a movement get along in one way all year", () => {
    // Host and guest both move on by one element at each step, so the distance between them stays.
    // A second relation would show up after a comma.
    const told = years
      .slice(0, 5)
      .map(({ yun, daYun }) => `${daYun} ${[...new Set(yun.map((each) => each.relation))]}`);
    expect(told).toEqual(["土运太过 微逆", "金运不及 天刑", "水运太过 相顺", "木运不及 顺化", "火运太过 小逆"]);
  });

  test("the six qi know seven relations", () => {
    const relationsIn = (year: number) => years[year]?.qi.map(({ relation }) => relation).join(" ");
    expect(relationsIn(0)).toBe("顺 顺 君临 相得 从 顺");
    expect(relationsIn(1)).toBe("相得 相得 小逆 顺 相得 相得");
    // Five by the elements, and two more for the pairs of fires.
    expect(new Set(years.flatMap(({ qi }) => qi.map(({ relation }) => relation))).size).toBe(7);
  });
});
