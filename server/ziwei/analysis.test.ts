import { afterAll, expect, test } from "vitest";
import type { ZiweiAnalysis } from "#contract/ziweiAnalysis.ts";
import { ziweiAnalysisRequest } from "#contract/ziweiAnalysisRequest.ts";
import { readBirthTime } from "#engines/bazi/index.ts";
import { buildFromArchive, buildTodayFlowSelection, type ZiweiFlowSelection } from "#engines/zuvra/index.ts";
import { testConfig } from "#engines/zuvra/testConfig.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13900000001");

const chartOf = (time: string) => {
  const place = { zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
  return buildFromArchive({ clock: readBirthTime(time, false), ...place, name: "甲", gender: 0 }, testConfig);
};
const analyse = async (time: string, selection: ZiweiFlowSelection = {}, ask = member) => {
  const { data } = await ask<ZiweiAnalysis>(
    "/ziwei/analysis/overview",
    ziweiAnalysisRequest(chartOf(time), selection, 25),
  );
  return data as ZiweiAnalysis;
};

const line = "（按规则列出）";
const today = readBirthTime("2025-08-05 10:00", false);

test("the man of 2001", async () => {
  const { starDeepTrait, ...texts } = await analyse("2001-06-12 16:00");
  expect(starDeepTrait).toMatch(/^贪狼：化气为桃花/);
  expect(Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, text.split("\n")]))).toEqual({
    keyCustomization: ["命宫是戊戌，身宫是庚寅，与官禄宫同宫。", "五行局是木三局。", "命宫的主星是贪狼。", line],
    specialPattern: ["杀破狼：命宫有贪狼。", line],
    mingPanInference: [
      "命宫在戌：贪狼。",
      "对宫在辰（本命迁移宫）：武曲。",
      "三合宫在寅（本命官禄宫）：七杀。",
      "三合宫在午（本命财帛宫）：破军。",
      line,
    ],
    natalSiHua: ["巨门化禄（落父母宫）", "太阳化权（落疾厄宫）", "文曲化科（落福德宫）", "文昌化忌（落官禄宫）", line],
  });
});

test("a decade and a year are read from where their 命宫 is", async () => {
  const { decadal, yearly } = buildTodayFlowSelection(chartOf("2001-06-12 16:00"), today);
  const first = async (selection: ZiweiFlowSelection) =>
    (await analyse("2001-06-12 16:00", selection)).mingPanInference.split("\n")[0];
  expect(await first({ decadal })).toBe("23至32岁大限命宫在申（本命夫妻宫）：紫微、天府。");
  expect(await first({ decadal, yearly })).toBe("2025年流年命宫在巳（本命疾厄宫）：太阳。");
});

test.each([
  ["1971-02-17 15:50", "三奇加会：命宫与它的对宫、三合宫会齐化禄、化权、化科。"],
  ["1968-07-28 07:12", "机月同梁：命宫与它的对宫、三合宫会齐天机、太阴、天同、天梁。"],
  ["1972-12-16 12:43", "极向离明：命宫有紫微，在午。"],
  ["1961-11-17 20:00", "左右会紫府：命宫有天府、左辅、右弼。"],
  ["1960-05-25 04:00", "皇殿朝班：官禄宫有太阳、文昌。"],
])("the patterns of %s", async (time, pattern) => {
  expect((await analyse(time)).specialPattern.split("\n")).toContain(pattern);
});

test("stars that meet outside 命宫 are no pattern, and those of two names are told once", async () => {
  const patternsOf = async (time: string) => (await analyse(time)).specialPattern.split("\n");
  expect(await patternsOf("1950-01-29 12:30")).toEqual([""]);
  const both = ["杀破狼：命宫有破军。", "紫微破军：命宫有紫微、破军，在丑。", line];
  expect(await patternsOf("1960-09-25 16:00")).toEqual(both);
});

test("a first palace without major stars is read by those across", async () => {
  const { keyCustomization, starDeepTrait } = await analyse("1968-06-12 05:45");
  expect(keyCustomization).toContain("命宫没有主星，借对面迁移宫的紫微、贪狼来看。");
  expect(starDeepTrait).toMatch(/^紫微：/);
});

test("readers of traditional Chinese read it in their script; what is no chart is refused", async () => {
  const reader = await server.member("13900000002", { "Accept-Language": "zh-hant" });
  expect((await analyse("2001-06-12 16:00", {}, reader)).natalSiHua).toContain("太陽化權（落疾厄宮）");
  expect(await member("/ziwei/analysis/overview", { chart: {}, view: "mingpan" })).toMatchObject({ success: false });
});
