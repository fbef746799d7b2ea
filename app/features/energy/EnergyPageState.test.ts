import { beforeEach, expect, test } from "vitest";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { fakeHttp, type SentRequest } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { HttpFailure } from "#app/platform/http.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { type EnergyPageProps, EnergyPageState } from "./EnergyPageState.ts";

const june = (day: number) => toDayNumber(2026, 6, day);
const expired = { code: 403, success: false, msg: "", data: null };

let device: FakePlatform;
let navigator: Navigator;
/** By default the record that was asked for, or the member's own one, with the date as its score. */
let answer: (request: SentRequest) => unknown;

beforeEach(async () => {
  answer = ({ query }) => ({ archiveId: query.archiveId ?? "7", score: String(query.date).slice(-2) });
  const reply = (request: SentRequest) => answer(request);
  const paths = ["todayEnergy", "weeklyEnergy", "monthlyEnergy"].map((path) => [`/member/discovery/${path}`, reply]);
  device = fakePlatform({ http: fakeHttp(Object.fromEntries(paths)) });
  setPlatform(device);
  locator.put(AuthController, new AuthController());
  locator.put(AppController, new AppController());
  navigator = new Navigator((path) => ({ view: path }));
  locator.put(Navigator, navigator);
  await locator.get(AuthController).login("A");
});

const settle = () => device.clock.advance(20);
async function open(props: Partial<EnergyPageProps> = {}) {
  void navigator.push("/discover/energy", { parameters: { ...props } });
  const state = new EnergyPageState(navigator.top as Page, {
    archiveId: "",
    tab: "today",
    date: "2026-06-19",
    ...props,
  });
  await settle();
  return state;
}
const asked = () =>
  device.http.sent
    .filter(({ path }) => path.includes("Energy"))
    .map(({ path, query }) => `${path.split("/").at(-1)} ${query.archiveId ?? ""} ${query.date}`);

test("whoever's day was told is meant by the other tabs, and a day is asked for once", async () => {
  const page = await open();
  expect(page.energyOf("today")?.score).toBe("19");
  expect(navigator.top?.name).toContain("archiveId=7");
  page.selectDay(june(20));
  await settle();
  page.selectDay(june(19));
  expect(page.energyOf("today")?.score).toBe("19");
  page.select("week");
  await settle();
  const now = "2024-05-01";
  expect(asked()).toEqual(["todayEnergy  2026-06-19", "todayEnergy 7 2026-06-20", `weeklyEnergy 7 ${now}`]);
});

test("of two days that are answered in reverse order the second one stays, and no figure stands under another date", async () => {
  const page = await open({ archiveId: "7" });
  const reply: Record<string, () => void> = {};
  answer = ({ query }) =>
    new Promise((resolve) => {
      reply[String(query.date)] = () => resolve({ archiveId: "7", score: String(query.date).slice(-2) });
    });
  page.selectDay(june(20));
  await settle();
  page.selectDay(june(21));
  await settle();
  // The old cards stay in sight, but are not those of the day.
  expect([page.shownDay?.score, page.energyOf("today")]).toEqual(["19", undefined]);
  reply["2026-06-21"]?.();
  await settle();
  reply["2026-06-20"]?.();
  await settle();
  expect(page.shownDay?.score).toBe("21");
});

test("without the server there is a second try, and no talk of missing records", async () => {
  answer = () => {
    throw new HttpFailure("receiveTimeout");
  };
  const page = await open({ archiveId: "7" });
  await device.clock.advance(60_000);
  expect(page.state).toBe("failed");
  answer = () => ({ archiveId: "7", score: "50" });
  await page.load();
  expect(page.state).toBe("ready");
});

test("a record that is gone gives way to the member's own one; without any there is nobody", async () => {
  answer = ({ query }) => (query.archiveId === "9" ? null : { archiveId: "7", score: "50" });
  expect((await open({ archiveId: "9" })).energyOf("today")?.archiveId).toBe("7");
  answer = () => null;
  const page = await open({ archiveId: "9" });
  expect(page.state).toBe("nobody");
  answer = ({ query }) => ({ archiveId: query.archiveId, score: "50" });
  page.show("12");
  await settle();
  expect(page.energyOf("today")?.archiveId).toBe("12");
});

test("an expired session ends on the device, and the next member sees nothing of the last", async () => {
  const page = await open({ archiveId: "7" });
  answer = () => expired;
  page.selectDay(june(20));
  await settle();
  expect([page.hasLogin, page.shownDay]).toEqual([false, undefined]);
  answer = () => ({ archiveId: "7", score: "77" });
  await locator.get(AuthController).login("B");
  await settle();
  expect(page.shownDay?.score).toBe("77");
});

test.each(["", "2024-05-01"])("the present day, opened by the date '%s', follows midnight", async (date) => {
  const page = await open({ date });
  const { day } = page;
  await device.clock.advance(86_400_000);
  expect(page.day).toBe(day + 1);
});
