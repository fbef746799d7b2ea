/*
 * Compares charts with boards written out in full, and the rules below them with old tables.
 * chartAt turns a time and a pair such as "时记 金镜" into a chart, and written makes that chart plain
 * text, so that a failing case shows which palace differs. The tests of the 72 ju go round the
 * chart and call eyesOf, taiyiNumber and calculationFrom themselves. The last test compares the
 * schools with each other over some five centuries.
 */
import { describe, expect, test } from "vitest";
import { later, type WallTime, wallTime } from "#engines/localTime/index.ts";
import { calculationFrom } from "./calculations.ts";
import { eyesOf, taiyiNumber } from "./eyes.ts";
import { ALGORITHMS, PAN_STYLES, SIXTEEN, type TaiyiChart, type TaiyiMethod, taiyiChart, taiyiPlate } from "./index.ts";
import { numbered } from "./palaces.ts";

/**
 * Fixed, because the age in 命法 is read from it. New Year's Day of 2027 still lies in the lunar
 * year 2026.
 */
const today = wallTime("2027-01-01 12:00");

type Rules = Partial<Pick<TaiyiMethod, "gender" | "ziShiWeiMing">>;

/** 时记 金镜, at a time of Beijing's clock. */
function chartAt(clock: WallTime, method: string, rules: Rules = {}, offsetHour = 0): TaiyiChart {
  const [style, school] = method.split(" ");
  // The place in the list is the code. A name that is not in it gives -1, which the cast lets
  // through, so methods must be spelt as in the lists.
  const codeOf = <Code>(names: readonly string[], name = "") => names.indexOf(name) as Code;
  const panStyle = codeOf<TaiyiMethod["panStyle"]>(PAN_STYLES, style);
  const algorithm = codeOf<TaiyiMethod["algorithm"]>(ALGORITHMS, school);
  const birth = { clock, zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
  // The rules come last, so that they replace the man and the day from 23:00 that are set before
  // them.
  return taiyiChart(birth, { panStyle, algorithm, gender: 0, ziShiWeiMing: 1, ...rules }, today, offsetHour);
}

/** A chart as people write it down. */
function written(chart: TaiyiChart) {
  const { pillars, minutePillar, accumulation, isYang, ju, host, guest, fixed, spirits } = chart;
  // The names come in the order of SPIRITS, because taiyiChart fills its record in that order. The
  // expected lines depend on it.
  const standing = (palace: string) =>
    Object.entries(spirits)
      .filter(([, place]) => place === palace)
      .map(([name]) => name);
  // 中 is added because SIXTEEN holds only the ring. A palace where nobody stands is a line of one
  // character and is left out.
  return {
    pillars: [...pillars, minutePillar].join(" "),
    count: `${accumulation} ${isYang ? "阳" : "阴"}${ju}: ${host} ${guest} ${fixed}`,
    palaces: [...SIXTEEN, "中"]
      .map((palace) => [palace, ...standing(palace)].join(" "))
      .filter((line) => line.length > 1),
  };
}

// The first count shows how a ju is found: 7019741 leaves 29 after whole rounds of 72, and one
// more is 30. In the second case it is 23:30, so the day is already 己巳. The last is a life: its 阳九
// and 百六 come from the limits and not from the lunar year.
test.each([
  {
    moment: "2025-08-01 10:30",
    method: "时记 金镜",
    pillars: "乙巳 癸未 壬寅 乙巳 庚辰",
    count: "7019742 阴30: 2 8 15",
    palaces: [
      "子 五行 客大 太乙",
      "艮 天乙 五风",
      "卯 计神 臣基 民基 客参 八风",
      "巳 太岁 阳九",
      "午 四神 直符 飞符 飞鸟 天时 太尊 主大 小游 百六",
      "未 定目",
      "坤 大游",
      "申 合神 始击",
      "酉 君基 地乙 天皇 主参 三风",
      "戌 文昌",
      "乾 帝符",
      "中 五福 定大 定参",
    ],
  },
  {
    moment: "2025-12-25 23:30",
    method: "日记 统宗",
    pillars: "乙巳 戊子 己巳 甲子 甲辰",
    count: "708056766 阳54: 38 24 9",
    palaces: [
      "子 始击 天皇 主大",
      "艮 帝符 三风",
      "卯 民基 主参 客大 五风",
      "巽 定目 定大",
      "巳 太岁 阳九",
      "午 地乙 直符 飞鸟 天时 太尊 客参 小游 百六 太乙",
      "坤 文昌 天乙 定参 八风",
      "申 合神 君基",
      "酉 计神 四神",
      "乾 飞符 五行 大游",
      "亥 臣基",
      "中 五福",
    ],
  },
  {
    moment: "2025-03-14 15:09",
    method: "分记 淘金歌",
    pillars: "乙巳 己卯 壬午 戊申 己未",
    count: "16051916456 阳8: 1 22 3",
    palaces: [
      "子 天乙 三风",
      "丑 文昌 君基 太尊",
      "艮 定目 四神 主参 定大 小游 太乙",
      "卯 五风",
      "巽 定参",
      "巳 民基 阳九",
      "午 合神 客大 百六",
      "未 太岁 计神",
      "坤 始击 地乙 直符 飞鸟 天皇 天时 大游",
      "申 臣基",
      "酉 飞符 帝符 客参",
      "乾 五行 主大 八风",
      "中 五福",
    ],
  },
  {
    moment: "1990-01-20 08:20",
    method: "命法 金镜",
    rules: { gender: 1 } as const,
    pillars: "己巳 丁丑 乙酉 庚辰 丙午",
    count: "1938546 阳18: 7 26 11",
    palaces: [
      "子 始击 飞鸟 天皇 客参 八风",
      "艮 帝符 定参",
      "寅 君基",
      "卯 民基",
      "巽 定目 三风",
      "巳 太岁",
      "午 地乙 直符 天时 太尊",
      "未 阳九",
      "坤 文昌 天乙 五福 主大 大游 小游 太乙",
      "申 合神",
      "酉 计神 四神 客大",
      "戌 百六",
      "乾 飞符 五行 主参 定大",
      "亥 臣基",
      "中 五风",
    ],
  },
])("$moment by $method", ({ moment, method, rules, ...expected }) => {
  expect(written(chartAt(wallTime(moment), method, rules))).toEqual(expected);
});

describe("beside the board", () => {
  test("double hours have doors, flags, generals and mansions", () => {
    const plate = taiyiPlate(chartAt(wallTime("2025-08-01 10:30"), "时记 金镜"));
    const { doors, flags, luminaries, generals, mansions, golden } = plate;
    // The values of one door in a single line, its palace first; a palace that is not found gives
    // an empty text.
    const door = (palace: string) => Object.values(doors.find((each) => each.palace === palace) ?? {}).join(" ");
    expect(doors.map(({ palace }) => palace).join("")).toBe("午坤酉乾子艮卯巽");
    expect([door("午"), door("坤"), door("巽")]).toEqual([
      "午 开 相 天冲 摄提",
      "坤 休 胎 天任 咸池",
      "巽 惊 旺 天蓬 天乙",
    ]);
    // The count 7019742 leaves 30 after rounds of 72. The first flag is then at 29, which is 5 in
    // the twelve: 巳. For the third, 31 leaves 3 after fours, and 11 - 9 = 2 is 寅.
    expect(flags).toEqual({ 太岁青龙旗: "巳", 太阴黑旗: "巳", 害气赤旗: "寅" });
    // The sun is in the fifth twelfth of the ecliptic, from 120° on: 10 - 4 = 6 is 午.
    expect(luminaries).toMatchObject({ 日: "午", 月: "卯", 填星: "戌" });
    expect(generals?.[0]).toMatchObject({ branch: "子", heavenBranch: "丑", noble: "常" });
    // 始击 is at 申, place 11 of the ring, which gives 危, mansion 11. Then 11 + 2025 + 14 leaves 6
    // after rounds of 28: 箕. From there they run backwards, 28 in all.
    expect(mansions?.join("")).toMatch(/^箕尾心.{25}$/);
    // Only 日记 has the golden plate.
    expect(golden).toBeUndefined();
  });

  test("a life has its limits, and a woman's go back", () => {
    const life = (gender: 0 | 1) => chartAt(wallTime("1990-01-20 08:20"), "命法 金镜", { gender }).limits;
    // Born in the lunar year 1989 and read in 2026, this life is 2026 - 1989 + 1 = 38 years old.
    expect(life(1)).toMatchObject({
      age: 38,
      stage: "中限",
      yangNine: { start: "亥", startAge: 3, now: "未" },
      hundredSix: { qiNumber: 7, start: "寅", startAge: 2, now: "戌", minor: "寅" },
    });
    expect(String(life(1)?.hundredSix.qi)).toBe("戊午");
    // Both start from 亥 and are four branches away from it: the woman back at 未, the man onward at
    // 卯.
    expect(life(0)?.yangNine.now).toBe("卯");
  });

  test("whoever is not born yet is one year old", () =>
    expect(chartAt(wallTime("2030-06-01 12:00"), "命法 金镜").limits?.age).toBe(1));
});

// At 23:30 the day pillar has moved on only where the day begins at 23:00. Of these schools 统宗
// alone lets its count move with it; 金镜 and 淘金歌 stay at the count of the date until midnight.
test.each([
  { school: "统宗", ziShiWeiMing: 1 as const, day: "辛丑", count: 708056258, golden: "离摄提开 坤天乙惊" },
  { school: "金镜", ziShiWeiMing: 1 as const, day: "辛丑", count: 708056257, golden: "离摄提开 坤天乙惊" },
  { school: "淘金歌", ziShiWeiMing: 1 as const, day: "辛丑", count: 708056257, golden: "离摄提开 坤天乙惊" },
  { school: "统宗", ziShiWeiMing: 0 as const, day: "庚子", count: 708056257 },
  { school: "金镜", ziShiWeiMing: 0 as const, day: "庚子", count: 708056257 },
])(
  "late on a summer day $school counts $count when the day is $day",
  ({ school, ziShiWeiMing, day, count, golden }) => {
    const chart = chartAt(wallTime("2024-08-04 23:30"), `日记 ${school}`, { ziShiWeiMing });
    expect([String(chart.pillars[2]), chart.accumulation]).toEqual([day, count]);
    // Trigram, god and door run together. 辛丑 is 37, and 12 whole threes lead to 巽 in the reversed
    // ring. 离 lies one place before 巽 among the doors, which gives the last door, 开.
    const [first, second] = taiyiPlate(chart).golden?.map((each) => Object.values(each).join("")) ?? [];
    if (golden) expect(`${first} ${second}`).toBe(golden);
  },
);

// 9 February 2024 is after 立春 but before the lunar new year, so it still has the count of 2023.
// One day later the new year has begun.
test("a year is that of the lunar calendar", () => {
  const { accumulation, isYang, ju, spirits, host, guest } = chartAt(wallTime("2024-06-01 12:00"), "年记 统宗");
  expect([accumulation, isYang, ju, host, guest]).toEqual([10155941, true, 53, 38, 25]);
  expect(spirits).toMatchObject({ 太乙: "午", 文昌: "坤", 阳九: "辰", 百六: "巳" });
  expect(chartAt(wallTime("2024-02-09 12:00"), "年记 统宗").accumulation).toBe(10155940);
  expect(chartAt(wallTime("2024-02-10 12:00"), "月记 统宗").accumulation).toBe((10153917 + 2024 - 1) * 12 + 3);
});

/** 主算 and 客算 of the 72 ju, as the old tables have them. */
const TABLES = {
  yang: `7/13 6/1 1/40 25/17 25/14 25/10 8/25 1/22 3/15 1/12 4/4 37/1 18/19 10/9 9/7 1/33 7/27 7/26
    8/32 7/26 2/17 16/30 16/23 16/17 39/40 32/31 31/28 14/9 13/39 10/32 33/10 25/8 24/3 26/4 25/28 25/27
    1/7 6/35 35/34 27/19 27/16 27/12 8/17 33/14 32/7 5/16 4/8 1/5 24/25 16/15 15/13 39/31 38/25 38/24
    16/3 15/34 10/25 12/26 12/19 12/13 33/34 26/25 25/22 16/11 15/1 12/34 25/2 17/8 16/32 30/4 29/32 29/31`,
  yin: `5/29 4/17 1/16 25/33 25/30 17/26 2/3 1/7 7/33 1/34 6/26 35/23 12/37 12/27 11/25 1/15 3/9 3/8
    14/16 13/10 10/1 24/14 24/7 16/1 31/16 30/7 29/4 8/25 7/15 2/8 27/28 27/26 26/18 26/22 25/10 25/9
    1/25 4/13 37/12 33/1 33/38 25/34 2/1 39/38 38/31 7/1 6/32 1/29 16/1 16/31 15/29 33/7 32/1 32/8
    16/18 15/12 12/3 18/8 18/1 10/35 27/12 26/3 25/4 16/33 15/23 10/16 25/26 25/24 24/16 32/28 31/16 31/15`,
};

test.each(["yang", "yin"] as const)("the rule of the calculations gives the old table: %s", (half) => {
  const calculations = Array.from({ length: 72 }, (_, i) => {
    const ju = { ju: i + 1, isYang: half === "yang" };
    // Only 文昌 and 始击 are read, so one ruler, 子, serves for all 72.
    const { 文昌, 始击 } = eyesOf(ju, "子");
    return [文昌, 始击].map((eye) => calculationFrom(eye, taiyiNumber(ju))).join("/");
  });
  expect(calculations).toEqual(TABLES[half].trim().split(/\s+/));
});

// The tables hold sums only; these two cases look at the palaces themselves.
test.each([
  [22, "巽 乾 未"],
  [28, "午 寅 巽"],
])("阳%i局 has 太乙, 文昌 and 始击 in %s", (number, palaces) => {
  const ju = { ju: number, isYang: true };
  const { 文昌, 始击 } = eyesOf(ju, "子");
  expect([numbered(taiyiNumber(ju)), 文昌, 始击].join(" ")).toBe(palaces);
});

test("double hours are one count, which goes on with every second hour; 淘金歌 is half a round away", () => {
  let clock = wallTime("1600-01-01 00:30");
  for (let i = 0; i < 300; i++) {
    // Some 602 days, and about an hour more each time, so that the moments wander through seasons
    // and hours.
    clock = later(clock, 52_000_000_000 + i * 3_599_000);
    const [first, ...others] = ["统宗", "金镜", "太乙局", "淘金歌"].map((school) => chartAt(clock, `时记 ${school}`));
    if (!first) throw new Error("no chart");
    // 36 further in a round of 72: 1 becomes 37, and 40 becomes 4.
    expect(others.map(({ ju }) => ju)).toEqual([first.ju, first.ju, ((first.ju + 35) % 72) + 1]);
    // Two hours later is the next ju, and 1 follows 72.
    expect(chartAt(clock, "时记 统宗", {}, 2).ju).toBe((first.ju % 72) + 1);
    // 小游 takes three counts in each of eight palaces. Its round of 24 fits three times into 72, so
    // it keeps step with 太乙 while the count is 阳.
    if (first.isYang) expect(first.spirits.小游).toBe(first.spirits.太乙);
    const { luminaries, generals } = taiyiPlate(first);
    // The plate of the generals is turned until the sun's branch lies over the double hour, so two
    // separate calculations must agree here.
    expect(generals?.[first.pillars[3].index % 12]?.heavenBranch).toBe(luminaries.日);
  }
});
