import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { QimenStartRequest } from "#contract/qimen.ts";
import { QimenPageState } from "./QimenPageState.ts";

const slot = (archiveId: number) => ({ archiveId, year: 2024, month: 2, day: 4, hour: 16, minute: 35 });
const record = (...ids: number[]) => ({ recordId: 7, archiveConfigs: ids.map(slot) });
const start: QimenStartRequest = {
  ...{ date: "2024-02-04 16:35", calendarType: 0, paipanType: 0, paipanMethod: 2, qijuType: 1, zhenTaiYangShi: 0 },
  ...{ countryCode: "", provCode: "", cityCode: "", areaCode: "", birthAddress: "" },
};

async function openRecord(answers: Record<string, unknown>) {
  const stored = Object.fromEntries([1, 2, 3, 4].map((id) => [`/member/archive/${id}`, { recordId: 7, ...slot(id) }]));
  const app = await testAccount({ "/member/qimen/7": record(1), ...stored, ...answers });
  await app.auth.login("S");
  const opened = app.open("/qimen", (page) => new QimenPageState(page, { recordId: "7", archiveId: "1" }));
  return { ...app, ...opened, ids: () => opened.state.slots.map(({ archiveId }) => archiveId) };
}

test("a draft that was started takes its place among the moments, and the others stay behind them", async () => {
  const { state, ids } = await openRecord({ "/member/qimen/7/archives": { ...record(1, 2), archiveId: 2 } });
  state.addDraft();
  state.addDraft();
  await state.startDraft(state.active, start);
  expect(ids()).toEqual(["1", "2", "qimen_draft_1"]);
  expect(state.active.archiveId).toBe("2");
  expect(state.canAdd).toBe(false);
});

test("a moment goes only when the user and the server agree", async () => {
  let answer: unknown = refused("服务器忙");
  const { state, ids, navigator, told } = await openRecord({
    "/member/qimen/7": record(1, 2, 3),
    "/member/qimen/7/archives/3": () => answer,
  });
  await expect.poll(ids).toEqual(["1", "2", "3"]);
  const remove = async (isSure: boolean) => {
    const removal = state.remove(state.slots[2] as never);
    await expect.poll(() => navigator.top?.kind).toBe("dialog");
    navigator.pop(isSure);
    await removal;
  };
  await remove(false);
  expect([ids().length, told()]).toEqual([3, undefined]);
  await remove(true);
  expect([ids().length, told()]).toEqual([3, "服务器忙"]);
  answer = record(1, 2);
  await remove(true);
  expect([ids(), state.active.archiveId]).toEqual([["1", "2"], "2"]);
});
