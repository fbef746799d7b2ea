import { expect, test } from "vitest";
import { AlmanacAnswers } from "#app/charts/almanac/AlmanacAnswers.ts";
import { locator } from "#app/core/locator.ts";
import type { Page } from "#app/core/Page.ts";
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

test("a note that was refused is offered again, and one that did not change is not sent", async () => {
  let answer: unknown = refused("笔记有误");
  const { state, navigator, told, asked } = await openDetail({ "/member/liuyao/note/7": () => answer });
  const write = async (note?: string) => {
    const written = state.editNote();
    const { props } = (navigator.top as Page).view as { props: { value: string } };
    navigator.pop(note);
    await written;
    return props.value;
  };
  expect(await write("旧")).toBe("旧");
  expect(await write("新")).toBe("旧");
  expect([state.detail?.note, told()]).toEqual(["旧", "笔记有误"]);
  answer = null;
  expect(await write("新")).toBe("新");
  expect(state.detail?.note).toBe("新");
  expect(asked("/member/liuyao/note/7")).toEqual([{ note: "新" }, { note: "新" }]);
});

test("the calendar begins on the day of the cast, and the almanac does not know every year", async () => {
  locator.put(AlmanacAnswers, new AlmanacAnswers());
  const { state } = await openDetail();
  state.chooseReading("calendar");
  expect(state.calendar?.state.moment).toMatchObject({ year: 2024, month: 2, day: 10 });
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
