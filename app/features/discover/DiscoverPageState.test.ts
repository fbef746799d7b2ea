import { beforeEach, expect, test, vi } from "vitest";
import { AlmanacAnswers } from "#app/charts/almanac/AlmanacAnswers.ts";
import { toggleChoice } from "#app/charts/almanac/DiscoverFilterState.ts";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { fakeHttp, type SentRequest } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { HttpFailure } from "#app/platform/http.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { DiscoverPageState } from "./DiscoverPageState.ts";
import { lastPersonalDay } from "./lastPersonalDay.ts";
import { openTool } from "./openTool.ts";

const may = (day: number) => toDayNumber(2024, 5, day);
const person = { archiveId: 7, name: "张三", gender: 1, birthday: "2001-05-20 10:30" };
const expired = { code: 403, success: false, msg: "", data: null };

let device: FakePlatform;
let navigator: Navigator;
/** What the server answers for a day; by default its date as the score. */
let answer: (request: SentRequest) => unknown;

let charted: unknown;
beforeEach(async () => {
  charted = "12";
  answer = ({ query }) => ({ ...person, score: Number(String(query.date).slice(-2)) });
  const answers = {
    "/member/archive/todayYunShi": (request: SentRequest) => answer(request),
    "/member/discovery/discoveryOverview": (request: SentRequest) => answer(request),
    "/sizhu/currentQiPan": () => charted,
  };
  device = fakePlatform({ http: fakeHttp(answers) });
  setPlatform(device);
  startApp();
  await locator.get(AuthController).login("A");
});

function startApp() {
  const auth = new AuthController();
  auth.onSessionChange(lastPersonalDay.forget);
  locator.put(AuthController, auth);
  locator.put(AppController, new AppController());
  locator.put(SettingController, new SettingController());
  locator.put(AlmanacAnswers, new AlmanacAnswers());
  navigator = new Navigator((path) => (path === "/nowhere" ? undefined : { view: path }));
  locator.put(Navigator, navigator);
  void navigator.push("/");
}

const settle = () => device.clock.advance(20);
async function openPage() {
  const page = new DiscoverPageState({});
  await settle();
  return page;
}
const figures = (page: DiscoverPageState) => (page.isCurrent ? page.shown?.overview.score : undefined);
const asked = () => device.http.sent.filter(({ path }) => path.endsWith("todayYunShi")).map(({ query }) => query);

test("of two days that are answered in reverse order the second one's figures are shown", async () => {
  const page = await openPage();
  expect(figures(page)).toBe("1");
  const open: Record<string, () => void> = {};
  answer = ({ query }) =>
    new Promise((resolve) => {
      const earlier = open[String(query.date)];
      open[String(query.date)] = () => {
        earlier?.();
        resolve({ ...person, score: String(query.date).slice(-2) });
      };
    });
  page.calendar.selectDay(may(10));
  page.calendar.selectDay(may(12));
  await settle();
  expect(figures(page)).toBeUndefined();
  open["2024-05-12"]?.();
  await settle();
  open["2024-05-10"]?.();
  await settle();
  expect(figures(page)).toBe("12");
  page.dispose();
});

test("after a failure the old figures do not stand under the new date, and are not kept as today's", async () => {
  const page = await openPage();
  answer = () => {
    throw new HttpFailure("badResponse", { status: 500 });
  };
  page.calendar.selectDay(may(10));
  await settle();
  expect([page.state, figures(page), page.person?.name]).toEqual(["failed", undefined, "张三"]);
  expect((await lastPersonalDay.read())?.date).toBe("2024-05-01");
  page.dispose();
});

test("the next start knows the person on any day, and the figures on the same day only", async () => {
  (await openPage()).dispose();
  answer = () => new Promise(() => {});
  const sameDay = await openPage();
  expect([figures(sameDay), sameDay.person?.name]).toEqual(["1", "张三"]);
  sameDay.dispose();
  await device.clock.advance(24 * 3_600_000);
  const nextDay = await openPage();
  expect([figures(nextDay), nextDay.person?.name]).toEqual([undefined, "张三"]);
  expect(nextDay.calendar.record?.id).toBe("7");
  nextDay.dispose();
});

test("while the server is silent, a child is told nothing for adults either", async () => {
  answer = () => ({ ...person, stage: "child" });
  const page = await openPage();
  page.calendar.selectDay(toDayNumber(2026, 6, 19));
  expect(page.calendar.yiJi?.ji).toEqual(["协商", "策划", "旅行"]);
  page.dispose();
});

test("midnight takes along whoever looks at the present day, and nobody else", async () => {
  const page = await openPage();
  await device.clock.advance(24 * 3_600_000);
  expect([page.calendar.day, figures(page)]).toEqual([may(2), "2"]);
  page.calendar.selectDay(may(10));
  await device.clock.advance(24 * 3_600_000);
  expect(page.calendar.day).toBe(may(10));
  page.dispose();
});

test("who comes back to the app after hours charts the present one", async () => {
  const page = await openPage();
  device.lifecycle.become("paused");
  await device.clock.advance(5 * 3_600_000);
  device.lifecycle.become("resumed");
  await page.startInstantChart();
  expect(device.http.sent.at(-1)?.query).toMatchObject({ date: "2024-05-01 15:15:00" });
  page.dispose();
});

test("after a logout there is no trace of the member, also for one who logs in without a network", async () => {
  const page = await openPage();
  await locator.get(AuthController).logout();
  answer = () => {
    throw new HttpFailure("badResponse", { status: 500 });
  };
  await locator.get(AuthController).login("B");
  await page.refresh();
  expect([page.person, page.calendar.record, page.state]).toEqual([undefined, undefined, "failed"]);
  expect(asked().at(-1)).not.toHaveProperty("archiveId");
  expect(await lastPersonalDay.read()).toBeUndefined();
  page.dispose();
});

test("an expired session ends, and visitors ask nothing", async () => {
  answer = () => expired;
  const page = await openPage();
  expect(page.hasLogin).toBe(false);
  const count = asked().length;
  await page.refresh();
  expect(asked()).toHaveLength(count);
  void page.startInstantChart();
  expect(navigator.currentRoute).toBe("/login");
  page.dispose();
});

test("a record that is gone gives way to the member's own one; without any there is nobody", async () => {
  const page = await openPage();
  answer = ({ query }) => (query.archiveId ? null : { ...person, archiveId: 8 });
  await page.refresh();
  expect(page.person?.archiveId).toBe("8");
  answer = () => null;
  await page.refresh();
  expect([page.state, page.person]).toEqual(["nobody", undefined]);
  page.dispose();
});

test("whoever looks at another person still seeks the same days", async () => {
  const page = await openPage();
  page.calendar.setFilter(toggleChoice(page.calendar.filter, "selectedActivities", "约会"));
  answer = () => ({ ...person, archiveId: 8, name: "李四" });
  const switched = page.switchPerson();
  navigator.pop("8");
  await switched;
  expect([page.person?.name, page.calendar.record?.id]).toEqual(["李四", "8"]);
  expect(page.calendar.filter.selectedActivities).toEqual(["约会"]);
  page.dispose();
});

test("the chosen moment is charted once, for the person whose days are shown", async () => {
  const page = await openPage();
  page.calendar.selectDay(may(3));
  await settle();
  await Promise.all([page.startInstantChart(), page.startInstantChart()]);
  const sent = () => device.http.sent.filter(({ path }) => path === "/sizhu/currentQiPan").map(({ query }) => query);
  expect(sent()).toMatchObject([{ date: "2024-05-03 10:15:42", gender: "1" }]);
  expect(navigator.currentRoute).toContain("/detail?archiveId=12");
  // What is sent again because its answer was lost is the same one.
  charted = { code: 500, success: false, msg: "", data: null };
  await page.startInstantChart();
  await page.startInstantChart();
  const [first, lost, again] = sent();
  expect([again, lost?.key === first?.key]).toEqual([lost, false]);
  page.dispose();
});

test.each([
  [1, "/calendar", "/calendar?archiveId=7"],
  [1, "/nowhere", "/"],
  [1, "https://elsewhere.test/", "/"],
  [2, "https://elsewhere.test/", "/", ["https://elsewhere.test/"]],
  [0, "https://elsewhere.test/", "/", ["https://elsewhere.test/"]],
  [2, "javascript:alert(1)", "/"],
  [2, "/help", "/h5?title=Tesmir&url=https%3A%2F%2Ftesmir.test%2Fhelp&archiveId=7"],
  [0, "/calendar", "/calendar"],
])("a tool of type %i for %s leads to %s", (jumpType, jumpUrl, route, inBrowser: string[] = []) => {
  vi.stubEnv("VITE_WEB_HOST", "https://tesmir.test");
  openTool({ title: "", iconUrl: "", dartIconUrl: "", jumpType, jumpUrl }, "7");
  expect(navigator.currentRoute).toBe(route);
  expect(device.links.opened).toEqual(inBrowser);
});
