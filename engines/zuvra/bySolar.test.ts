/*
 * Checks the natal chart in three ways: one chart compared whole with a reckoning by hand, rules
 * that must hold for random births, and small cases for the settings in which schools differ.
 * Stars are looked up by the title that is displayed, and palaces are compared by branch, so the
 * expected values read like a written chart. Palaces come in the order of their index, which
 * starts at 寅 and ends at 丑.
 */
import fc from "fast-check";
import { describe, expect, test } from "vitest";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import {
  bySolar,
  type Config,
  type FunctionalAstrolabe,
  type FunctionalStar,
  getPalace,
  type StarName,
} from "./index.ts";
import { testConfig } from "./testConfig.ts";

/**
 * The zeros are defaults for the type checker, as a split may give fewer parts; the dates used
 * here have all three. No astroType is passed, so these are "heaven" charts.
 */
const chartOf = (date: string, timeIndex: number, changes: Partial<Config> = {}, gender: "男" | "女" = "男") => {
  const [year = 0, month = 0, day = 0] = date.split("-").map(Number);
  return bySolar({ solarDate: Solar.fromYmd(year, month, day), timeIndex, gender }, { ...testConfig, ...changes });
};
/**
 * Searches all three lists, so a case need not know which of them a star belongs to.
 */
const starsIn = ({ majorStars, minorStars, adjectiveStars }: FunctionalAstrolabe["palaces"][number]) => [
  ...majorStars,
  ...minorStars,
  ...adjectiveStars,
];
/** The branches of the palaces that show this star. */
const branchesOf = (chart: FunctionalAstrolabe, title: string) =>
  chart.palaces
    .filter((palace) => starsIn(palace).some(({ displayTitle }) => displayTitle === title))
    .map(({ earthlyBranch }) => earthlyBranch)
    .join("");

test("the man of 2001-06-12, 申 hour, as it is worked out by hand", () => {
  const chart = chartOf("2001-06-12", 8);
  // Brightness comes before the transformation: 太阳旺权 is 太阳 with brightness 旺 and mutagen 权. A star
  // without either shows its title alone.
  const full = ({ displayTitle, brightness, mutagen }: FunctionalStar) =>
    `${displayTitle}${brightness ?? ""}${mutagen ?? ""}`;
  // An empty list still leaves its column, so a palace without minor stars has nothing between two
  // bars.
  const rows = chart.palaces.map((palace) =>
    [
      palace.heavenlyStem + palace.earthlyBranch,
      palace.name + (palace.isBodyPalace ? "身" : "") + (palace.isOriginalPalace ? "来因" : ""),
      palace.majorStars.map(full).join(" "),
      palace.minorStars.map(full).join(" "),
      palace.adjectiveStars.map(({ displayTitle }) => displayTitle).join(" "),
      palace.decadalRange.join("–"),
    ].join(" | "),
  );
  // 木三局 starts 命宫 at age 3, and the decades run backward from 戌: 酉 has 13–22, 申 has 23–32. Both 辛卯
  // and 辛丑 have the stem of the year 辛巳, but 来因 goes to 辛卯 alone because the last two palaces are
  // left out.
  expect(rows).toEqual([
    "庚寅 | 官禄身 | 七杀庙 | 文昌陷忌 天魁 | 台辅 天德 劫煞 | 83–92",
    "辛卯 | 交友来因 | 天同平 | 地空平 | 天才 天伤 | 73–82",
    "壬辰 | 迁移 | 武曲庙 |  | 天喜 三台 寡宿 副截 | 63–72",
    "癸巳 | 疾厄 | 太阳旺权 |  | 天姚 凤阁 天巫 天福 年解 天使 截空 | 53–62",
    "甲午 | 财帛 | 破军庙 | 右弼旺 天钺 铃星庙 | 咸池 天厨 阴煞 天空 | 43–52",
    "乙未 | 子女 | 天机陷 | 地劫平 | 天贵 天寿 天月 蜚廉 | 33–42",
    "丙申 | 夫妻 | 紫微旺 天府得 | 左辅平 陀罗陷 | 孤辰 副旬 | 23–32",
    "丁酉 | 兄弟 | 太阴旺 | 禄存庙 | 恩光 龙池 天官 破碎 旬空 | 13–22",
    "戊戌 | 命宫 | 贪狼庙 | 擎羊庙 | 红鸾 八座 封诰 月德 大耗 | 3–12",
    "己亥 | 父母 | 巨门旺禄 | 天马平 火星利 | 天虚 | 113–122",
    "庚子 | 福德 | 廉贞平 天相庙 | 文曲得科 | 解神 龙德 | 103–112",
    "辛丑 | 田宅 | 天梁旺 |  | 华盖 天刑 天哭 | 93–102",
  ]);
  // 命主 follows the branch of 命宫, here 戌, and 身主 the branch of the year, here 巳.
  expect(chart).toMatchObject({ fiveElementClass: "木三局", soulMaster: "禄存", bodyMaster: "天机", isForward: false });
  const ring = (key: "changsheng12" | "boshi12" | "suiqian12" | "jiangqian12") =>
    chart.palaces.map((palace) => palace[key]).join(" ");
  // This ring runs with the decades, so here it is backward: 长生 is at 亥 and 沐浴 one palace before
  // it, at 戌.
  expect(ring("changsheng12")).toBe("绝 墓 死 病 衰 帝旺 临官 冠带 沐浴 长生 养 胎");
  // 博士 stands with 禄存 at 酉, and 力士 follows at 申, as this ring runs backward too.
  expect(ring("boshi12")).toBe("喜神 飞廉 奏书 将军 小耗 青龙 力士 博士 官府 伏兵 大耗 病符");
  // 岁建 is at 巳, the branch of the year. This ring goes forward even though the decades of this
  // chart go backward.
  expect(ring("suiqian12")).toBe("天德 吊客 病符 岁建 晦气 丧门 贯索 官符 小耗 岁破 龙德 白虎");
  expect(ring("jiangqian12")).toBe("劫煞 灾煞 天煞 指背 咸池 月煞 亡神 将星 攀鞍 岁驿 息神 华盖");
});

test.each([
  ["2000-02-05", 0, "戊寅", "土五局", "午"],
  ["2024-02-10", 6, "壬申", "金四局", "亥"],
])("%s at hour %i: 命宫 %s, %s, 紫微 in %s", (date, timeIndex, pillar, fiveElementClass, ziwei) => {
  // Both births are on the first of a lunar month, which the hand rule for 紫微 makes easy to trace.
  // With 5, day 1 needs 4 more to divide evenly; the quotient 1 is 寅, and an even 4 goes forward
  // to 午. With 4 it needs 3 more, and an odd 3 goes back from 寅 to 亥.
  const chart = chartOf(date, timeIndex);
  const { heavenlyStem, earthlyBranch } = getPalace(chart, "命宫");
  expect([heavenlyStem + earthlyBranch, chart.fiveElementClass]).toEqual([pillar, fiveElementClass]);
  expect(branchesOf(chart, "紫微")).toBe(ziwei);
});

test("what holds for every birth", () => {
  // The days are Julian day numbers, from 1900-01-01 to 2099-12-31. Hours run to 12 because the 子
  // hour after 23:00 has a number of its own.
  const births = fc.record({
    day: fc.integer({ min: 2415021, max: 2488069 }),
    timeIndex: fc.integer({ min: 0, max: 12 }),
    gender: fc.constantFrom("男" as const, "女" as const),
    astroType: fc.constantFrom("heaven" as const, "earth" as const, "human" as const),
  });
  const check = fc.property(births, ({ day, timeIndex, gender, astroType }) => {
    const chart = bySolar({ solarDate: Solar.fromJulianDay(day), timeIndex, gender }, testConfig, astroType);
    const { palaces } = chart;
    const indexOf = (star: StarName) =>
      palaces.findIndex(({ majorStars }) => majorStars.some(({ name }) => name === star));
    const majorStars = palaces.flatMap((palace) => palace.majorStars.map(({ name }) => name));
    // The length finds a star that is missing or placed twice in sum, and the set finds one that
    // is repeated while another is lost.
    expect([majorStars.length, new Set(majorStars).size]).toEqual([14, 14]);
    // 紫微 and 天府 mirror each other across the line from 寅 to 申, so their indexes add up to 0 or 12.
    // In the chart of 2001 both are at 申: 6 + 6 = 12.
    expect((indexOf("紫微") + indexOf("天府")) % 12).toBe(0);

    expect(palaces.filter(({ isBodyPalace }) => isBodyPalace)).toHaveLength(1);
    expect(palaces.filter(({ isOriginalPalace }) => isOriginalPalace)).toHaveLength(1);
    // 子 and 丑 repeat the stems of 寅 and 卯, so without this rule two palaces could match the stem
    // of the year.
    expect("子丑").not.toContain(getPalace(chart, "来因").earthlyBranch);

    const life = Array.from({ length: 120 }, (_, age) => age + 1);
    // Sorts a copy, as the ages are readonly, and by number, since the default order is that of
    // text and puts 10 before 2.
    const sorted = (ages: readonly number[]) => [...ages].sort((a, b) => a - b);
    // Equality with 1 to 120 means that no age is missing and none belongs to two palaces.
    expect(sorted(palaces.flatMap(({ ages }) => ages))).toEqual(life);
    expect(sorted(palaces.flatMap(({ yearlyAges }) => yearlyAges))).toEqual(life);
    const starts = sorted(palaces.map(({ decadalRange }) => decadalRange[0]));
    // Taking ten years off for each decade before it must leave the same number twelve times: 3,
    // 13, 23 and so on all give 3.
    expect(starts.map((start, decade) => start - decade * 10)).toEqual(Array(12).fill(starts[0]));
    expect(getPalace(chart, "命宫").decadalRange[0]).toBe(starts[0]);

    const { heavenlyStem, earthlyBranch } = getPalace(chart, "命宫");
    const sound = SixtyCycle.fromName(heavenlyStem + earthlyBranch)
      .getSound()
      .getName();
    // The last character of the 纳音 is its element. 戊戌 is 平地木, which agrees with 木三局. It must hold
    // for all three kinds of chart, so the class has to follow 命宫 wherever that is.
    expect(sound.at(-1)).toBe(chart.fiveElementClass.charAt(0));
  });
  fc.assert(check, { numRuns: 1000 });
});

describe("a birth after 23:00", () => {
  const kinds = ["heaven", "earth", "human"] as const;
  const palacesOf = (day: number, timeIndex: number, dayDivide: Config["dayDivide"]) =>
    kinds.map((kind) => {
      const birth = { solarDate: Solar.fromYmd(2000, 1, day), timeIndex, gender: "男" } as const;
      return bySolar(birth, { ...testConfig, dayDivide }, kind).palaces;
    });

  // Hour 12 of the 1st and hour 0 of the 2nd must give equal palaces in all three kinds of chart.
  test("counts for the next day", () => expect(palacesOf(1, 12, "forward")).toEqual(palacesOf(2, 0, "forward")));
  test("or for its own", () => expect(palacesOf(1, 12, "current")).toEqual(palacesOf(1, 0, "current")));
});

describe("schools", () => {
  // 甲子, 乙丑, 庚申 and 辛巳 years, all in the first lunar month.
  test.each([
    ["1984-02-02", {}, { 截空: "申", 副截: "酉", 旬空: "戌", 副旬: "亥", 天魁: "丑", 天钺: "未", 天空: "丑" }],
    ["1985-02-20", { jiekongXunkongRule: 2 }, { 截空: "未", 副截: "", 旬空: "亥", 副旬: "" }],
    ["1984-02-02", { jiekongXunkongRule: 3 }, { 截空: "申酉", 副截: "", 旬空: "戌亥", 副旬: "" }],
    ["1984-02-02", { tiankuiTianyueRule: 4 }, { 天魁: "丑", 天钺: "未" }],
    ["1980-02-16", {}, { 天魁: "丑", 天钺: "未", 天马: "寅" }],
    ["1980-02-16", { tiankuiTianyueRule: 3, tianmaRule: 2 }, { 天魁: "寅", 天钺: "午", 天马: "申" }],
    ["2001-01-24", {}, { 天魁: "寅", 天钺: "午" }],
    ["2001-01-24", { tiankuiTianyueRule: 2 }, { 天魁: "午", 天钺: "寅" }],
    ["1984-02-02", { algorithm: "normal" }, { 截路: "申", 空亡: "酉", 龙德: "", 截空: "", 劫煞: "", 大耗: "" }],
    ["1984-02-02", {}, { 截路: "", 空亡: "", 龙德: "未", 劫煞: "巳", 大耗: "未" }],
    ["1984-02-02", { hiddenStars: ["华盖"] }, { 华盖: "", 咸池: "酉" }],
  ] as const)("%s %o", (date, changes, stars) => {
    const chart = chartOf(date, 0, changes);
    // An empty string means that the star is nowhere in the chart. Two branches stand in palace
    // order, from 寅 on, so 截空 in both palaces reads 申酉.
    expect(Object.fromEntries(Object.keys(stars).map((star) => [star, branchesOf(chart, star)]))).toEqual(stars);
  });

  // In this 子 year the default rule puts 天空 at 丑, the next branch. Three double hours further on
  // is 辰.
  test("天空 goes on by the hour", () =>
    expect(branchesOf(chartOf("1984-02-02", 3, { tiankongRule: 2 }), "天空")).toBe("辰"));

  test.each([
    ["1985-02-20", "男", "疾厄"],
    ["1985-02-20", "女", "交友"],
    ["1984-02-02", "男", "交友"],
  ] as const)("天伤 of %s, %s, is in %s", (date, gender, palace) => {
    // 乙丑 is a 阴 year and 甲子 a 阳 one. In these cases 天伤 keeps to 交友 where year and gender agree,
    // and is in 疾厄 for the man of the 阴 year.
    const chart = chartOf(date, 0, { tianshiTianshangRule: 2 }, gender);
    expect(branchesOf(chart, "天伤")).toBe(getPalace(chart, palace).earthlyBranch);
  });

  test("命主 goes by the first palace or by the year", () => {
    // 命宫 is at 寅 here and the year is 庚午, so the two settings look up different branches and
    // cannot agree by chance.
    expect(chartOf("1990-02-01", 0).soulMaster).toBe("禄存");
    expect(chartOf("1990-02-01", 0, { mingzhuType: 2 }).soulMaster).toBe("破军");
  });
});
