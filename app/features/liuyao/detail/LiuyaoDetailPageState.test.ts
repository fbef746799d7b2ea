import { expect, test } from "vitest";
import { AlmanacAnswers } from "#app/charts/almanac/AlmanacAnswers.ts";
import { locator } from "#app/core/locator.ts";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { LiuyaoDetailPageState } from "./LiuyaoDetailPageState.ts";

const detail = {
  solarTime: "2024-02-10 12:00",
  tianGan: ["甲", "丙", "甲", "庚"],
  diZhi: ["辰", "寅", "辰", "午"],
  originalHexagram: "山水蒙",
  changedHexagram: "山地剥",
  note: "旧",
};

async function openDetail(answers: Record<string, unknown> = {}) {
  const app = await testAccount({ "/member/liuyao/7": detail, "/member/config": { id: 1 }, ...answers });
  await app.auth.login("S");
  const opened = app.open("/liuyao/detail", (page) => new LiuyaoDetailPageState(page, "7"));
  await expect.poll(() => opened.state.detail ?? opened.state.failure).toBeDefined();
  return { ...app, ...opened };
}

test("a note that was refused outlives a reload, and is offered again", async () => {
  let answer: unknown = refused("笔记有误");
  const { state, told, asked } = await openDetail({ "/member/liuyao/note/7": () => answer });
  state.note?.write("新");
  await state.note?.save();
  await state.load();
  expect([state.note?.text, state.note?.isSaved, told()]).toEqual(["新", false, "笔记有误"]);
  answer = null;
  await state.note?.retry();
  expect([state.note?.isSaved, asked("/member/liuyao/note/7")]).toEqual([true, [{ note: "新" }, { note: "新" }]]);
});

test("the calendar begins on the day of the cast, and the almanac does not know every year", async () => {
  locator.put(AlmanacAnswers, new AlmanacAnswers());
  const pillars = { yearPillar: "辛巳", monthPillar: "癸巳", dayPillar: "癸未" };
  const { state } = await openDetail({ "/member/archive/defaultArchive": { id: "3", name: "李白", pillars } });
  state.chooseReading("calendar");
  const calendar = state.calendar?.state;
  expect(calendar?.moment).toMatchObject({ year: 2024, month: 2, day: 10 });
  // The server tells nothing of the day, so this is worked out here.
  await expect.poll(() => calendar?.record?.pillars).toEqual(pillars);
  expect(calendar?.yiJi?.yi).not.toHaveLength(0);
  const late = await openDetail({ "/member/liuyao/7": { ...detail, solarTime: "2100-01-01 12:00" } });
  late.state.chooseReading("calendar");
  expect(late.state.calendar).toBeUndefined();
});

test("a failed load can be tried again", async () => {
  let answer: unknown = refused("网络异常");
  const { state } = await openDetail({ "/member/liuyao/7": () => answer });
  expect(state.failure).toBe("网络异常");
  answer = detail;
  await state.load();
  expect([state.failure, state.chart?.original.palaceOrder]).toEqual([undefined, 5]);
});
