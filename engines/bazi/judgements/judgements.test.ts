/*
 * Judges written-out charts with `judgementsOf` and compares strength, score, pattern, roles and
 * combination with known results, then sweeps 2000 computed charts for results outside the known
 * lists. The tables and the tests of choices go through `judge`, which starts from the shared
 * `preset`, so a row names only the settings that differ. The sweep builds its pillars from
 * indices and calls `judgementsOf` directly. No state passes between the tests.
 */
import { expect, test } from "vitest";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { type FourPillars, pillarsNamed } from "../birth/fourPillars.ts";
import { COMBINATIONS } from "./combinationOf.ts";
import { type JudgementChoices, type JudgementRules, judgementsOf } from "./judgementsOf.ts";
import { PATTERNS } from "./patternOf.ts";
import { byShown, patternRules, preset } from "./rulesInTest.ts";

/**
 * Joins the elements of `xiJiList` in list order, 喜 first and 忌 last, so that one string such as
 * 土火金木水 checks all five roles.
 */
function judge(pillars: string, rules: Partial<JudgementRules> = {}, choices: JudgementChoices = {}) {
  // The merge is shallow: a `geJuConfig` in `rules` replaces the preset's whole, so callers spread
  // `patternRules` into it.
  const judged = judgementsOf({ pillars: pillarsNamed(pillars.split(" ")) }, { ...preset, ...rules }, choices);
  return { ...judged, roles: judged.xiJiList.map(({ wuXing }) => wuXing).join("") };
}

// The score adds up the points of what helps the day stem, without the day stem itself. In the
// first chart 辛 gives 8 and 癸 12, which makes the 20 of `tiaoHou: 0`; otherwise the 8 of 辛 drops
// out in a summer month and 12 remain.
test.each([
  ["辛巳 癸巳 癸未 丁巳", {}, "弱", 12],
  ["辛巳 癸巳 癸未 丁巳", { tiaoHou: 0 }, "弱", 20],
  ["辛巳 癸巳 癸未 丁巳", { qiangRuoType: 2 }, "偏弱", 12],
  ["辛巳 癸巳 癸未 丁巳", { qiangRuoType: 3 }, "弱", 12],
  ["辛巳 癸巳 癸未 丁巳", { qiangRuoType: 3, tiaoHou: 0 }, "强", 20],
  ["甲子 丙寅 戊辰 壬戌", {}, "弱", 36],
  ["甲子 丙寅 戊辰 壬戌", { qiangRuoType: 2 }, "均衡", 36],
  ["甲子 丙寅 戊辰 壬戌", { qiangRuoType: 2, deDi: [1, 4] }, "偏弱", 36],
  ["甲子 丙寅 戊辰 壬戌", { qiangRuoType: 2, deShi: [1] }, "偏弱", 36],
  ["甲子 丙寅 戊辰 壬戌", { qiangRuoType: 3 }, "强", 36],
  // Out of season, but both branches and both stems beside the day help.
  ["甲子 丙申 乙卯 己卯", { qiangRuoType: 2 }, "偏弱", 36],
  ["甲子 壬申 乙卯 己卯", { qiangRuoType: 2 }, "均衡", 48],
  ["甲子 壬申 甲寅 乙亥", { qiangRuoType: 2 }, "强", 60],
  // Two that help: side by side, apart, and two 印.
  ["庚午 乙酉 甲戌 庚午", { qiangRuoType: 3 }, "弱", 12],
  ["庚午 乙酉 甲午 乙丑", { qiangRuoType: 3 }, "弱", 24],
  ["乙丑 乙酉 甲午 庚午", { qiangRuoType: 3 }, "强", 20],
  ["壬午 癸丑 甲戌 庚午", { qiangRuoType: 3, tiaoHou: 0 }, "弱", 20],
  // Wood in winter is fed by nothing, but one root keeps it from giving itself up.
  ["癸丑 癸亥 乙丑 丙子", {}, "弱", 10],
  ["癸丑 癸亥 乙丑 丙子", { qiangRuoType: 3 }, "弱", 10],
  // Without any points the usual ones count; a class that begins above 100 is none.
  [
    "甲寅 丁卯 甲辰 丁卯",
    { nianGanScore: 0, yueGanScore: 0, shiGanScore: 0, nianZhiScore: 0, yueZhiScore: 0, riZhiScore: 0, shiZhiScore: 0 },
    "强",
    76,
  ],
  ["癸卯 乙卯 甲寅 乙亥", { congQiangRange: "101-100" }, "强", 100],
  // Branches that have joined the month's help or drain the day together, whatever the pattern goes by.
  ["乙亥 己丑 壬子 辛亥", {}, "强", 68],
  ["乙亥 己丑 壬子 辛亥", { qiangRuoType: 2 }, "偏强", 68],
  ["乙卯 癸未 甲戌 乙亥", {}, "强", 88],
  ["癸亥 己未 戊戌 乙卯", {}, "弱", 24],
  ["癸亥 己未 戊戌 乙卯", { qiangRuoType: 3 }, "弱", 24],
  ["甲子 壬申 甲辰 甲子", { geJuConfig: { ...patternRules, yueLingSanHeBianGe: 0 } }, "从强", 100],
])("%s with %o is %s", (pillars, rules, strength, score) => {
  expect(judge(pillars, rules)).toMatchObject({ qiangRuo: strength, score });
});

/**
 * Replaces the rules for month 未 as a whole, hence the spread of `byShown` under the one that
 * changes.
 */
const wei = (rule: object) => ({ wei: { ...byShown, ...rule } });

// Rows that repeat a chart change one rule. Without `congRuoGe` the pattern changes but the roles
// stay; without `zhuanWangGe` both change.
test.each([
  ["辛巳 癸巳 癸未 丁巳", "正财格", "金水木火土", {}],
  ["甲子 丙寅 戊辰 壬戌", "七杀格", "土火金木水", {}],
  ["戊寅 丁巳 癸巳 丁巳", "从财格", "木火土金水", {}],
  ["戊寅 丁巳 癸巳 丁巳", "正财格", "木火土金水", { congRuoGe: 0 }],
  ["甲寅 丁卯 甲辰 丁卯", "曲直格", "水木火土金", {}],
  ["甲寅 丁卯 甲辰 丁卯", "阳刃格", "土火金木水", { zhuanWangGe: 0 }],
  // The same branches with metal beside them.
  ["辛卯 丁卯 甲辰 丙寅", "阳刃格", "土火金木水", {}],
  ["戊辰 戊辰 戊戌 己未", "稼穑格", "火土金水木", {}],
  ["癸卯 乙卯 甲寅 乙亥", "从旺格", "水木火土金", {}],
  // What shows, the tomb, what is hidden.
  ["戊辰 乙丑 丙寅 庚寅", "偏财格", "木火土金水", {}],
  ["戊辰 乙丑 丙寅 庚寅", "伤官格", "木火土金水", { chou: { ...byShown, muKu: 2 } }],
  ["丁卯 癸未 庚寅 乙酉", "正官格", "土金水木火", wei({})],
  ["丁卯 癸未 庚寅 乙酉", "正财格", "土金水木火", wei({ benBuTouZhongYuTou: 2 })],
  ["丙午 癸未 庚午 壬午", "正印格", "土金水木火", wei({})],
  ["丙午 癸未 庚午 壬午", "正官格", "土金水木火", wei({ cangGanBuTou: 2 })],
  ["甲子 壬申 甲辰 甲子", "从强格", "水木火土金", {}],
  ["乙亥 己丑 壬子 辛亥", "建禄格", "火土木金水", {}],
  ["乙卯 癸未 甲戌 乙亥", "曲直格", "水木火土金", {}],
  ["癸亥 己未 戊戌 乙卯", "正官格", "火土金水木", {}],
  ["癸亥 己未 戊戌 乙卯", "建禄格", "火土金水木", { yueLingSanHeBianGe: 0 }],
])("%s has the pattern %s and the roles %s, by %o", (pillars, geJu, roles, changes) => {
  expect(judge(pillars, { geJuConfig: { ...patternRules, ...changes } })).toMatchObject({ geJu, roles });
});

// In the last chart 食神 has no name with 正印 or 正官, so the search goes on to the pair of 官 and 印.
test.each([
  ["辛巳 癸巳 癸未 丁巳", "财星坏印"],
  ["甲子 丙寅 戊辰 壬戌", "杀印相生"],
  ["庚申 戊申 甲午 庚午", "杀重身轻"],
  ["庚子 己卯 甲申 庚午", "羊刃驾杀"],
  ["辛酉 庚申 甲子 丁卯", "官杀混杂"],
  ["甲寅 丙寅 乙卯 己卯", "伤官生财"],
  // 食神 is the heaviest, but there is no 财 that it could feed.
  ["丙寅 丁酉 己巳 辛未", "官印相生"],
])("the ten gods of %s are %s", (pillars, shiShenZuHe) => {
  expect(judge(pillars)).toMatchObject({ shiShenZuHe });
});

test("each judgement builds on what somebody has chosen before it", () => {
  const pillars = "甲子 丙寅 戊辰 壬戌";
  // The default strength stays what the chart gives, but the default pattern already follows the
  // chosen strength.
  const yielding = judge(pillars, {}, { qiangRuo: "从弱" });
  expect(yielding).toMatchObject({ defaultQiangRuo: "弱", geJu: "从杀格", defaultGeJu: "从杀格", roles: "水木火土金" });
  const wealthy = judge(pillars, {}, { qiangRuo: "从弱", geJu: "从财格" });
  expect(wealthy).toMatchObject({ geJu: "从财格", defaultGeJu: "从杀格", roles: "金水木火土" });
  expect(wealthy.reasons).toMatchObject({ geJu: "自选。", xiJi: "日主戊土，自选为从弱。取水为用。" });
  // Choosing what would come out anyway leaves the reasons as they were, without 自选.
  expect(judge(pillars, {}, { qiangRuo: "弱" }).reasons).toEqual(judge(pillars).reasons);
});

test("the five roles are chosen together or not at all", () => {
  const five = { xi: "木", xiang: "火", xian: "土", chou: "金", ji: "水" };
  const own = judge("甲子 丙寅 戊辰 壬戌", {}, five);
  expect(own).toMatchObject({ roles: "木火土金水", reasons: { xiJi: "自选。" } });
  expect(own.xiJiList[1]).toEqual({ title: "用神", wuXing: "火", desc: "印星", shiShen: "印星" });
  // A missing role or an element used twice discards all five choices, and the computed roles
  // return.
  for (const changed of [{ xi: undefined }, { xi: "火" }])
    expect(judge("甲子 丙寅 戊辰 壬戌", {}, { ...five, ...changed }).roles).toBe("土火金木水");
});

test("every chart has a known pattern, a known combination and five roles, and hardly one gives itself up", () => {
  // The year's stem fixes the stem of month 寅: a 甲 year starts at index 2, 丙寅, a 乙 year at 14, 戊寅.
  // The sum can reach 61, so `SixtyCycle` has to take indices past 59.
  const months = (year: number) => 12 * (year % 5) + 2;
  const charts = Array.from({ length: 2000 }, (_, i): FourPillars => {
    // 37 shares no factor with 60, so every 60 charts run through all days; the added quotient
    // shifts the next run, so that years meet other days.
    const [year, month, day, hour] = [
      i % 60,
      (7 * i) % 12,
      (i * 37 + Math.floor(i / 60)) % 60,
      Math.floor(i / 11) % 12,
    ];
    const indices = [year, months(year) + month, day, 12 * (day % 5) + hour] as const;
    return indices.map((index) => new SixtyCycle(index)) as unknown as FourPillars;
  });
  for (const qiangRuoType of [1, 2, 3]) {
    const judged = charts.map((pillars) => judgementsOf({ pillars }, { ...preset, qiangRuoType }));
    // Collects the failures instead of counting them, so a failed test prints the judgements
    // concerned.
    const odd = judged.filter(
      ({ geJu, shiShenZuHe, xiJiList }) =>
        !(PATTERNS as readonly string[]).includes(geJu) ||
        !(COMBINATIONS as readonly string[]).includes(shiShenZuHe) ||
        new Set(xiJiList.map(({ wuXing }) => wuXing)).size !== 5,
    );
    expect(odd).toEqual([]);
    const yielding = judged.filter(({ qiangRuo }) => qiangRuo === "从弱").length;
    expect(yielding).toBeGreaterThan(0);
    // For 2000 charts the limit is 60, so each strength rule must yield between 1 and 59 of them.
    expect(yielding).toBeLessThan(0.03 * charts.length);
  }
});
