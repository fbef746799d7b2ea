import { expect, test } from "vitest";
import { birthChart } from "#engines/bazi/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import {
  fromBackCounts,
  fromCastingTime,
  fromDiceFaces,
  fromNumberDigits,
  type LiuyaoHexagramResult,
} from "./casting.ts";
import { displayTime } from "./castingTime.ts";
import { type LiuyaoChartLine, liuyaoChart } from "./chart.ts";
import { HEXAGRAMS } from "./hexagrams.ts";
import { forHexagram, type Relative } from "./najia.ts";
import { liuyaoShenSha } from "./shensha.ts";
import { liuyaoYongShen } from "./yongShen.ts";

function castAt(
  time: readonly [number, number, number, number, number],
  result: LiuyaoHexagramResult,
  ziShiWeiMing = 1,
) {
  const clock = Solar.fromYmdHms(...time, 0);
  const birth = { clock, zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
  const { pillars } = birthChart(birth, { ziShiWeiMing, xinNianQiShi: 1 });
  const tianGan = pillars.map((pillar) => pillar.getHeavenStem().getName());
  const diZhi = pillars.map((pillar) => pillar.getEarthBranch().getName());
  return { ...result, tianGan, diZhi };
}

const casts = {
  byTime: castAt([2024, 2, 10, 12, 0], fromCastingTime("2024-02-10 12:00", 0)),
  shaken: castAt([2025, 12, 25, 23, 30], fromBackCounts([0, 1, 1, 3, 1, 2])),
  byNumber: castAt([2024, 10, 4, 10, 0], fromNumberDigits("584")),
};

/** A line as people write it down: 蛇 子孙丙戌 (妻财己酉) 世; 仇; 死; 扶 日破. */
function written(line: LiuyaoChartLine): string {
  const { relative, stem, branch, hiddenRelative, hiddenStem, hiddenBranch, worldMark, isMoving } = line;
  const { changedRelative, changedStem, changedBranch, monthStrength, monthBreak, dayStrength, dayRelations } = line;
  const differs = stem + branch !== changedStem + changedBranch || isMoving;
  const parts = [
    [
      line.spirit,
      relative + stem + branch,
      hiddenRelative && `(${hiddenRelative}${hiddenStem}${hiddenBranch})`,
      worldMark,
      isMoving && "动",
      differs && `→ ${changedRelative}${changedStem}${changedBranch}`,
    ],
    [line.useRelation.charAt(0)],
    [monthStrength, monthBreak && "月破"],
    [dayStrength, ...dayRelations],
  ];
  return parts.map((part) => part.filter(Boolean).join(" ")).join("; ");
}

test.each([
  {
    cast: casts.byTime,
    use: "父母",
    names: ["山水蒙", "地雷复", "山地剥", "泽火革", "水雷屯"],
    palace: ["离火 5", "乾金 6"],
    lines: [
      "玄 父母丙寅; 用; 旺; 平",
      "虎 官鬼丙子; 元; 休; 克",
      "蛇 子孙丙戌 (妻财己酉) 世; 仇; 死; 扶 日破",
      "勾 兄弟戊午 → 父母乙卯; 闲; 相; 平",
      "雀 子孙戊辰 动 → 兄弟乙巳; 仇; 死; 临 刑",
      "龙 父母戊寅 应 → 子孙乙未; 用; 旺; 平",
    ],
    shensha: "驿马寅 天乙丑未 世身子 天德丁 天合壬 床帐亥子 香闺寅卯",
  },
  {
    cast: casts.shaken,
    use: "妻财",
    names: ["泽风大过", "乾为天", "水天需", "山雷颐", "泽风大过"],
    palace: ["震木 7", "坤土 7"],
    lines: [
      "勾 妻财丁未 → 父母戊子; 用; 囚; 生",
      "雀 官鬼丁酉 → 妻财戊戌; 闲; 休; 克",
      "龙 父母丁亥 (子孙庚午) 世 动 → 官鬼戊申; 仇; 旺; 平",
      "玄 官鬼辛酉 → 妻财甲辰; 闲; 休; 克",
      "虎 父母辛亥 (兄弟庚寅) → 兄弟甲寅; 仇; 旺; 平 暗动",
      "蛇 妻财辛丑 应 动 → 父母甲子; 用; 囚; 生",
    ],
    shensha: "驿马亥 天乙子申 世身未 天德巳 床帐巳午 香闺辰戌丑未",
  },
  {
    cast: casts.byNumber,
    use: "官鬼",
    names: ["风地观", "山地剥", "天地否", "雷天大壮", "地泽临"],
    palace: ["乾金 5", "乾金 4"],
    lines: [
      "蛇 妻财辛卯 → 父母壬戌; 元; 死 月破; 平",
      "勾 官鬼辛巳 (兄弟壬申) → 兄弟壬申; 用; 囚; 平",
      "雀 父母辛未 世 动 → 官鬼壬午; 闲; 休; 扶 刑",
      "龙 妻财乙卯; 元; 死 月破; 平",
      "玄 官鬼乙巳; 用; 囚; 平",
      "虎 父母乙未 (子孙甲子) 应; 闲; 休; 扶 日破 刑",
    ],
    shensha: "驿马亥 天乙寅午 世身巳 天德寅 床帐亥子 香闺寅卯",
  },
])("$names.0 is charted line by line", ({ cast, use, names, palace, lines, shensha }) => {
  const chart = liuyaoChart(cast, use as Relative);
  const marked = liuyaoShenSha(cast).map(({ name, branches }) => name + branches.join(""));
  const shown = shensha.split(" ").map((each) => each.slice(0, 2));
  expect(chart?.relatedCodes.map((code) => HEXAGRAMS.get(code))).toEqual(names);
  expect([chart?.original, chart?.changed].map((each) => `${each?.palaceElement} ${each?.palaceOrder}`)).toEqual(
    palace.map((text) => text.slice(1)),
  );
  expect(chart?.lines.map(written).reverse()).toEqual(lines);
  expect(marked.filter((each) => ["天合", ...shown].includes(each.slice(0, 2))).join(" ")).toBe(shensha);
});

test("where the day begins at midnight, the spirits and the day's relations are those of the day before", () => {
  const early = castAt([2025, 12, 25, 23, 30], casts.shaken, 0);
  const lines = liuyaoChart(early, "妻财")?.lines ?? [];
  expect(early.tianGan[2] + (early.diZhi[2] ?? "")).toBe("戊辰");
  expect(lines.map(({ spirit }) => spirit).join("")).toBe("勾蛇虎玄龙雀");
  expect(lines.flatMap(({ dayRelations }) => dayRelations)).not.toContain("暗动");
});

test.each([
  ["after 立春 and before New Year", () => fromCastingTime("2024-02-05 12:00", 0), "泽天夬 泽风大过"],
  ["in a leap month", () => fromCastingTime("2023年闰二月初一 08:05", 1), "山雷颐 地雷复"],
  ["by five digits", () => fromNumberDigits("12345"), "水天需 水泽节"],
  ["by two digits", () => fromNumberDigits("10"), "天地否 天雷无妄"],
  ["by one digit", () => fromNumberDigits("8"), "坤为地 坤为地"],
  ["by dice", () => fromDiceFaces({ lower: 1, upper: 1, moving: 6 }), "乾为天 泽天夬"],
  ["by coins", () => fromBackCounts([3, 1, 1, 1, 1, 1]), "乾为天 天风姤"],
])("cast %s", (_, cast, names) => {
  expect(Object.values(cast()).join(" ")).toBe(names);
});

test.each([
  ["a leap month that the year does not have", () => fromCastingTime("2024年闰二月初一 08:05", 1)],
  ["a number that begins with 0", () => fromNumberDigits("0123")],
  ["a number of seven digits", () => fromNumberDigits("1234567")],
  ["a ninth face", () => fromDiceFaces({ lower: 9, upper: 1, moving: 1 })],
  ["a fourth coin", () => fromBackCounts([4, 0, 0, 0, 0, 0])],
])("%s is refused", (_, cast) => {
  expect(cast).toThrow(/\S/);
});

test("every hexagram has one place in one palace, and its opposite and its inverse lead back to it", () => {
  const places = new Set<string>();
  for (const [code, name] of HEXAGRAMS) {
    const { palaceCode, palaceOrder } = forHexagram(name) ?? {};
    places.add(`${palaceCode} ${palaceOrder}`);
    const related = (hexagram = "") =>
      liuyaoChart({ originalHexagram: hexagram, changedHexagram: "", tianGan: [], diZhi: [] }, "父母")?.relatedCodes ??
      [];
    for (const way of [3, 4]) expect(related(HEXAGRAMS.get(related(name)[way] ?? ""))[way]).toBe(code);
  }
  expect(places.size).toBe(64);
});

test("a relative that a hexagram lacks is found in its palace, and one on two lines from the top down", () => {
  const branches = (relative: Relative) => liuyaoYongShen("天风姤", relative).map(({ branch }) => branch);
  expect([branches("妻财"), branches("兄弟"), branches("父母")]).toEqual([["寅"], ["申", "酉"], ["戌", "丑"]]);
  expect(liuyaoYongShen("乾为天", "父母")[1]).toEqual({
    branch: "辰",
    element: "土",
    growthBranches: "申酉戌亥子丑寅卯辰巳午未",
  });
});

test.each([
  ["2024-3-5 8:05", "2024-03-05 08:05", 0],
  ["2023-闰二月-初一 08:05", "2023年闰二月初一 08:05", 1],
  ["2023年閏二月初一 8:05", "2023年闰二月初一 08:05", 1],
])("%s is shown as %s", (stored, shown, calendar) => {
  expect(displayTime(stored, calendar)).toBe(shown);
});
