import { afterAll, expect, test } from "vitest";
import type { DateKeywordYiJiVo } from "#contract/almanac.ts";
import { ArchiveParams, ArchiveSave } from "#contract/archive.ts";
import type { MonthlyEnergyModel, TodayEnergyModel, WeeklyEnergyModel } from "#contract/energy.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13800000001");
const inTaiwan = await server.member("13800000001", { "Accept-Language": "zh-hant" });
const stranger = await server.member("13800000002");

const birth = { ...ArchiveParams.blank, name: "后羿", birthTime: "2001-05-20 10:30", zhenTaiYangShi: 0 };
const { data: man } = await member<string>("/member/archive/save", ArchiveSave.parse(birth));

const today = async (date: string, ask = member) =>
  (await ask<TodayEnergyModel>(`/member/discovery/todayEnergy?date=${date}`)).data;

test.each([
  ["2026-06-18", [80, 68, 68, 70], "午时（11点至13点）", "6 4"],
  ["2026-06-19", [68, 62, 62, 64], "申时（15点至17点）", "1 9"],
  ["2026-06-20", [44, 50, 44, 46], "申时（15点至17点）", "6 4"],
])("%s has its scores, its best hour and its numbers", async (date, scores, hour, numbers) => {
  const { score, cyScore, qgScore, syScore, timeBlessing, luckyNum } = await today(date);
  expect([score, cyScore, qgScore, syScore].map(Number)).toEqual(scores);
  expect(timeBlessing.content).toContain(`最顺手的时段是${hour}。`);
  expect(luckyNum).toEqual({ title: "幸运数字", content: numbers });
});

test("a day speaks of itself, and the discover tab says the same of it", async () => {
  const day = await today("2026-06-19");
  expect(day).toMatchObject({
    archiveId: man,
    yunShiAnalyze:
      "看得出哪里不合理，但不必件件指出来，挑最要紧的一处说。甲子日，伤官为闲神，比肩为用神；甲午月，伤官为闲神，偏财为仇神。",
    emotion: { title: "心绪", content: "心里有底，说话不绕弯，做决定比平时爽快。" },
    timeBlessing: {
      title: "寄语",
      content: "月亮正好照着回家的路。愿家里留着你的碗筷。最顺手的时段是申时（15点至17点）。",
    },
    solarTermWellness: {
      previous: { name: "小满", desc: "29天前" },
      selected: { name: "芒种", dateTime: "2026-06-05", week: "星期五", desc: "第15天" },
      next: { name: "夏至", desc: "2天后" },
      overview: expect.stringMatching(/反舌无声：爱学舌的鸟安静下来。愿你不必说别人爱听的话。$/),
    },
  });
  const { data } = await member("/member/discovery/discoveryOverview?date=2026-06-19");
  expect(day).toMatchObject(data as object);
});

test("a word leads over from the score to a sentence that does not go with it", async () => {
  const from = (month: number) =>
    Promise.all(
      Array.from({ length: 60 }, (_, i) => today(new Date(Date.UTC(2026, month, 1 + i)).toISOString().slice(0, 10))),
    );
  // The months of summer are hard for this man, those of winter good.
  const [summer, winter] = [await from(5), await from(11)];
  const scoresWith = (joint: string) =>
    [...summer, ...winter]
      .filter(({ yunShiAnalyze }) => yunShiAnalyze.startsWith(joint))
      .map(({ score }) => Number(score));
  expect(Math.min(...scoresWith("整体顺，只留意一处："))).toBeGreaterThanOrEqual(68);
  expect(Math.max(...scoresWith("整体偏紧，有一处使得上劲："))).toBe(52);
  const sentences = summer.slice(0, 30).map(({ yunShiAnalyze }) => yunShiAnalyze.split("。")[0]);
  expect(new Set(sentences).size, "sentences within thirty days").toBe(30);
});

test("a week has its mean, what its best days are good for, and the days that meet the birth", async () => {
  const { data } = await member<WeeklyEnergyModel>("/member/discovery/weeklyEnergy?date=2026-06-19");
  expect(data).toMatchObject({
    ...{ archiveId: man, score: "59", timePeriod: "6月14日至6月20日" },
    caiYun: {
      title: "平稳推进",
      content:
        "6月14日（己未）最低，44分。6月18日（癸亥）最高，68分，宜和搭档对账，一起买更划算；也宜谈人多的生意，先讲定怎么分。",
    },
    qingGan: { title: "平稳推进" },
    shiYe: { title: "平稳推进" },
    liuRiReminderList: [{ date: "6月18日", ganZhi: "癸亥", descList: ["克冲到时柱"] }],
  });
});

test.each([
  {
    who: "a child",
    birthTime: "2023-04-12 09:10",
    yi: "玩游戏、恶作剧、锻炼、断舍离、大扫除、迁居",
    analysis: /^分东西容易起争执，先说好再动手。辛巳日，/,
    isTold: true,
  },
  { who: "an ancestor", birthTime: "1900-05-20 10:30", yi: "", analysis: /^辛巳日，/, isTold: false },
])("$who has scores, and no advice for adults", async ({ birthTime, yi, analysis, isTold }) => {
  const family = await server.member("13800000003");
  const { data: id } = await family<string>("/member/archive/save", ArchiveSave.parse({ ...birth, birthTime }));
  const ask = async <Data>(path: string, date = "2027-01-02") =>
    (await family<Data>(`/member/${path}?date=${date}&archiveId=${id}`)).data;
  const day = await ask<TodayEnergyModel>("discovery/todayEnergy");
  expect(day).toMatchObject({ yi: { content: yi }, yunShiAnalyze: expect.stringMatching(analysis) });
  const { caiYun } = await ask<WeeklyEnergyModel>("discovery/weeklyEnergy");
  expect((await ask<DateKeywordYiJiVo>("archive/dateKeywords")).yi.join("、")).toBe(yi);
  expect(caiYun.content).toMatch(/最高，\d+分。$/);
  const { emotionContent, overview, fiveElementSeason, monthlyMessage } =
    await ask<MonthlyEnergyModel>("discovery/monthlyEnergy");
  expect(emotionContent).toMatch(/最高，\d+分。$/);
  const forTheLiving = [
    ...[day.emotion.content, day.luckyNum.content, day.timeBlessing.content, caiYun.title, monthlyMessage],
    ...[overview?.title, overview?.heavenStem.description, overview?.earthBranch.description],
    ...[day.solarTermWellness, fiveElementSeason?.description],
  ];
  expect(forTheLiving.map(Boolean)).toEqual(forTheLiving.map(() => isTold));
  const { tags } = await ask<TodayEnergyModel>("discovery/todayEnergy", "2026-12-17");
  expect(tags[0]).toEqual({ tag: expect.stringMatching(/^合到/), detail: expect.stringContaining("称为天合地合") });
});

test("a woman of seventy-eight is sent to see people, but not to tenders and customers", async () => {
  const family = await server.member("13800000004");
  const { data: id } = await family<string>(
    "/member/archive/save",
    ArchiveSave.parse({ ...birth, birthTime: "1949-03-08 09:10" }),
  );
  const { data } = await family<WeeklyEnergyModel>(`/member/discovery/weeklyEnergy?date=2027-01-02&archiveId=${id}`);
  expect(data.qingGan.content).toContain("宜");
  expect(data.caiYun.content + data.shiYe.content).not.toContain("宜");
});

test("a month reaches from its solar term to the next one", async () => {
  const ask = async (date: string) =>
    (await member<MonthlyEnergyModel>(`/member/discovery/monthlyEnergy?date=${date}`)).data;
  const june = await ask("2026-06-19");
  expect(june).toMatchObject({
    ...{ score: "54", timePeriod: "6月5日至7月6日" },
    trend: "32天平均54分。6月7日、6月18日最高，80分；6月14日、6月23日最低，32分。",
    overview: {
      ...{ ganZhi: "甲午", title: "锋芒有度", content: "甲午月，伤官为闲神，偏财为仇神。" },
      heavenStem: { name: "甲木", theme: "伤官为闲神" },
      earthBranch: { name: "午火", theme: "偏财为仇神" },
    },
    fiveElementSeason: { dayMasterElement: "水", monthElement: "火", keyword: "经营之月" },
  });
  expect(june.trendScoreList).toHaveLength(32);
  expect(june.liuRiReminderList.map(({ date, descList }) => date + descList)).toEqual([
    "6月6日克冲到时柱",
    "6月13日合到日柱",
    "6月18日克冲到时柱",
    "6月27日合到时柱",
    "6月30日克冲到年柱",
    "7月2日克冲到日柱",
  ]);
  expect(await ask("2026-06-05")).toEqual(june);
  expect(await ask("2026-07-06")).toEqual(june);
  expect((await ask("2026-07-07")).overview?.ganZhi).toBe("乙未");
});

test("readers of traditional Chinese have it in their script, and names as they are", async () => {
  const day = await today("2026-06-19", inTaiwan);
  expect(day).toMatchObject({
    name: "后羿",
    luckyNum: { title: "幸運數字" },
    solarTermWellness: { next: { desc: "2天後" } },
  });
});

test("the calendar's first and last day have a week and a month", async () => {
  for (const path of ["todayEnergy", "weeklyEnergy", "monthlyEnergy"])
    for (const date of ["0001-01-01", "2099-12-31"])
      expect(await member(`/member/discovery/${path}?date=${date}`), path + date).toMatchObject({
        data: { score: expect.stringMatching(/^\d+$/) },
      });
});

test("without a record, or for one of somebody else, there is nothing", async () => {
  for (const path of ["todayEnergy", "weeklyEnergy", "monthlyEnergy"])
    for (const archiveId of ["", man])
      expect(await stranger(`/member/discovery/${path}?date=2026-06-19&archiveId=${archiveId}`)).toMatchObject({
        ...{ success: true, data: null },
      });
});

test("without a date it is the present day in Beijing", async () => {
  server.clock.now = Date.UTC(2024, 1, 10, 16);
  for (const path of ["todayEnergy", "weeklyEnergy", "monthlyEnergy", "discoveryOverview"]) {
    const present = await member(`/member/discovery/${path}`);
    expect(present.success, path).toBe(true);
    expect(present).toEqual(await member(`/member/discovery/${path}?date=2024-02-11`));
  }
});
