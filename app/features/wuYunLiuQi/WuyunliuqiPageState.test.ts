import { expect, test, vi } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { type FakeClock, fakeClock } from "#app/platform/fakeClock.ts";
import { platform } from "#app/platform/platform.ts";
import { WuyunliuqiPageState } from "./WuyunliuqiPageState.ts";

const record = {
  ...{ year: 2026, month: 1, day: 19, hour: 20, minute: 45, birthTime: "2026-01-19 20:45", zone: "America/New_York" },
  ...{ calendarType: 0, paipanType: 0 },
};

async function openPage(answer: () => unknown) {
  const account = await testAccount({ "/member/archive/7": answer });
  const { state } = account.open("/wuyunliuqi", () => new WuyunliuqiPageState());
  /** What the list below 新增 is answered, and then the list of records. */
  const addRecord = async () => {
    const added = state.offerToAdd({ getBoundingClientRect: () => ({}) as DOMRect });
    account.navigator.pop("record");
    await vi.waitFor(() => expect(account.routes().at(-1)).toMatch("/archive/select"));
    account.navigator.pop("7");
    return added;
  };
  return { ...account, state, addRecord };
}

test.each([
  [480, undefined],
  [0, "北京时间"],
  [-300, "北京时间"],
])("at 大寒 the new year begins everywhere, also %i minutes from Greenwich", async (zone, told) => {
  await testAccount({}, { clock: fakeClock(Date.parse("2026-01-20T09:44:59+08:00"), zone) });
  const page = new WuyunliuqiPageState();
  const shown = () => [page.active.chart.year, page.active.time.value.displayTime, page.active.zone];
  expect(shown()).toEqual(["乙巳", "2026-01-20 09:44", told]);
  await (platform.clock as FakeClock).advance(1000);
  expect(shown()).toEqual(["丙午", "2026-01-20 09:45", told]);
  page.dispose();
});

test("a birth counts by its own instant, and tells of it where its clock showed another time", async () => {
  const { state, addRecord } = await openPage(() => record);
  await addRecord();
  const { time, chart, date, zone } = state.active;
  expect([time.value.displayTime, date, zone]).toEqual(["2026-01-19 20:45", "2026-01-20", "北京时间 2026-01-20 09:45"]);
  expect([chart.year, chart.yunNow]).toEqual(["丙午", 0]);
});

test("a late answer changes the moment that asked, or nothing when that is gone", async () => {
  let answer: ((record: object) => void) | undefined;
  const late = new Promise((resolve) => {
    answer = resolve;
  });
  const { state, addRecord, asked } = await openPage(() => late);
  const [present] = state.moments;
  const added = addRecord();
  await vi.waitFor(() => expect(state.moments).toHaveLength(2));
  const now = present?.minute;
  await vi.waitFor(() => expect(asked("/member/archive/7")).toHaveLength(1));
  state.remove(state.active);
  answer?.(record);
  await added;
  expect([state.moments, state.active.minute]).toEqual([[present], now]);
});

test("a record without a time leaves the present moment, and says so", async () => {
  const { state, addRecord, told } = await openPage(() => ({ ...record, month: 13 }));
  await addRecord();
  expect(told()).toBe("档案时间异常");
  expect(state.active.minute).toBe(state.moments[0]?.minute);
});
