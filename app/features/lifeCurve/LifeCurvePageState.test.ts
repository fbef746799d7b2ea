import { expect, test, vi } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { GONE } from "#contract/HttpResult.ts";
import { LifeCurvePageState, MAKING } from "./LifeCurvePageState.ts";

const year = { year: 2026, age: 1, open: 50, close: 60, high: 62, low: 48, score: 60, reason: "" };

/** Records by their ids: whether they have a curve. What a test puts in place of an answer goes before. */
async function openPage(archiveId: string, made: Record<string, boolean>, instead: Record<string, unknown> = {}) {
  const kxian = ({ query: { archiveId, head } }: SentRequest) => {
    const id = String(archiveId);
    if (!head) made[id] = true;
    return instead[id] ?? { name: id, socreList: head ? [] : [year] };
  };
  const known = Object.fromEntries(Object.keys(made).map((id) => [`/member/archive/hask/${id}`, () => made[id]]));
  const account = await testAccount({ "/member/archive/kxian": kxian, ...known, ...instead });
  const { page, state, result } = account.open("/lifeKline", (page) => new LifeCurvePageState(page, archiveId));
  const view = () => `${state.view} ${state.shown?.person.name ?? ""}`;
  const choose = (id?: string) => {
    state.choose();
    account.navigator.pop(id);
  };
  return { ...account, page, state, result, view, choose, settle: () => account.device.clock.advance(10) };
}

test("a record without a curve is introduced, and its curve made in steps; the next one needs no introduction", async () => {
  let answer = (_: object) => {};
  const late = new Promise((resolve) => {
    answer = resolve;
  });
  const { state, page, view, choose, settle, device } = await openPage(
    "7",
    { 7: false, 8: true, 9: false },
    { 8: late },
  );
  await settle();
  expect([view(), page.countsAs]).toEqual(["intro 7", "人生K线引导页"]);
  state.make();
  await settle();
  expect(view()).toBe("making 7");
  await device.clock.advance(MAKING);
  expect([view(), page.countsAs]).toEqual(["ready 7", "人生K线页"]);

  choose("8");
  await settle();
  expect([view(), state.isSwitching]).toEqual(["ready 7", true]);
  answer({ name: "8", socreList: [year] });
  await settle();
  expect([view(), state.isSwitching, page.name]).toEqual(["ready 8", false, "/lifeKline?archiveId=8"]);
  choose("9");
  await settle();
  expect(view()).toBe("making 8");
});

test("a curve stays when that of somebody else fails, who can be chosen again", async () => {
  const { state, view, choose, settle, told } = await openPage("7", { 7: true, 8: true }, { 8: { socreList: 1 } });
  await settle();
  choose("8");
  await settle();
  expect([view(), state.shown?.archiveId]).toEqual(["ready 7", "7"]);
  expect(told()).toBeTruthy();
});

test("a malformed answer ends the steps at once, and a second try makes the curve", async () => {
  const instead: Record<string, unknown> = {};
  const { state, view, settle, device } = await openPage("7", { 7: false }, instead);
  await settle();
  instead[7] = { socreList: "?" };
  state.make();
  await settle();
  expect(view()).toBe("failed 7");
  delete instead[7];
  state.retry();
  await device.clock.advance(MAKING + 10);
  expect(view()).toBe("ready 7");
});

test("whoever comes without a record chooses one, or leaves the page with the list", async () => {
  const chosen = await openPage("", { 7: true });
  chosen.navigator.pop("7");
  await chosen.settle();
  expect(chosen.view()).toBe("ready 7");
  const left = await openPage("", {});
  left.navigator.pop();
  await vi.waitFor(() => expect(left.page.isOpen).toBe(false));
});

test("a record that is gone is told as such", async () => {
  const { page, settle } = await openPage("7", {}, { "/member/archive/hask/7": refused("档案不存在", GONE) });
  await settle();
  expect(page.missing).toBe("档案不存在");
});
