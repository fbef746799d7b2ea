/*
 * Checks the page state against a fake device and fake answers: how hours and days move the
 * moment, how the hour's texts are replaced, and where a page opens. Each test opens a state on a
 * real Navigator, lets answers arrive by moving the fake clock, and disposes of the state at the
 * end.
 */
import { beforeEach, expect, test } from "vitest";
import { AlmanacAnswers } from "#app/charts/almanac/AlmanacAnswers.ts";
import type { CalendarRecord } from "#app/charts/almanac/DiscoverCalendarState.ts";
import type { DiscoverYiJiBasis } from "#app/charts/almanac/DiscoverFilterState.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { fakeHttp, type SentRequest } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { timeText } from "#engines/localTime/index.ts";
import { DiscoverDetailPageState } from "./DiscoverDetailPageState.ts";

let device: FakePlatform;
/**
 * What the folklore request answers; a test may replace it midway to let later requests fail.
 */
let answer: (request: SentRequest) => unknown;

beforeEach(() => {
  // The title is cut from the time asked for, "2026-06-19 03:00:00" giving "03:00", so a test can
  // tell which hour a text belongs to.
  answer = ({ query }) =>
    ["古称", "经络", "更点"].map((name) => ({ name, title: String(query.time).slice(11, 16), content: "" }));
  // The folklore entry calls answer through a function, so that a replacement made during a test
  // takes effect.
  const answers = {
    "/member/discovery/hourFolklore": (request: SentRequest) => answer(request),
    "/member/archive/dateKeywords": { yi: ["约会"], ji: [] },
  };
  device = fakePlatform({ http: fakeHttp(answers) });
  setPlatform(device);
  locator.put(AuthController, new AuthController());
  locator.put(AlmanacAnswers, new AlmanacAnswers());
});

const navigator = new Navigator(() => ({ view: null }));
/**
 * The route is set first because the state writes its date back to the page on top. The archiveId
 * is there to show that this leaves other parameters alone.
 */
function open(date: string, record?: CalendarRecord, basis: DiscoverYiJiBasis = "traditionalAlmanac") {
  void navigator.replaceAll("/discover/detail", { parameters: { date, archiveId: "7" } });
  return new DiscoverDetailPageState(navigator.top as Page, date, record, basis);
}

/**
 * Nothing arrives until the fake clock moves, which lets a test look at the state in between.
 */
const settle = () => device.clock.advance(20);

// Index 0 would give hour -1 and is held at 0; index 11 gives 2 * 11 - 1 = 21. The minutes stay.
test("the 子 hour is the first one of the same date", async () => {
  const page = open("2026-06-19 12:30");
  page.selectHour(0);
  expect(timeText(page.time)).toBe("2026-06-19 00:30:00");
  page.selectHour(11);
  expect(timeText(page.time)).toBe("2026-06-19 21:30:00");
  page.shiftDay(1);
  expect([timeText(page.time), page.snapshot.selectedHourIndex]).toEqual(["2026-06-20 21:30:00", 11]);
  // A reload goes on from there.
  expect(navigator.currentRoute).toBe("/discover/detail?date=2026-06-20+21%3A30&archiveId=7");
  page.dispose();
});

// The hours 1 and 2 are chosen without a pause, so 01:00 is overtaken and only 03:00 arrives. The
// second kind is chosen because the first would be shown by default.
test("the texts of an hour stay until the new ones are there, and so does the chosen kind", async () => {
  const page = open("2026-06-19 12:00");
  await settle();
  const [, meridian] = page.folklore;
  if (meridian) page.choose(meridian);
  page.selectHour(1);
  page.selectHour(2);
  expect(page.shownFolklore).toMatchObject({ name: "经络", title: "12:00" });
  await settle();
  expect(page.shownFolklore).toMatchObject({ name: "经络", title: "03:00" });
  answer = () => ({ code: 500, success: false, msg: "" });
  page.shiftDay(1);
  await settle();
  expect([page.shownFolklore, page.isLoadingFolklore]).toEqual([undefined, false]);
  page.dispose();
});

test("a chart's lists are the record's; without one nobody knows them", async () => {
  const visitor = open("2026-06-19 12:00", undefined, "baziChart");
  const page = open("2026-06-19 12:00", { id: "7", pillars: undefined }, "baziChart");
  await settle();
  expect([visitor.calendar.yiJi, page.calendar.yiJi?.yi]).toEqual([undefined, ["约会"]]);
  visitor.dispose();
  page.dispose();
});

// The first two cannot be read and open on the fake device's day; the third is moved on three days
// to the first describable one.
test.each([
  ["", "2024-05-01"],
  ["nonsense", "2024-05-01"],
  ["0001-01-02 08:00", "0001-01-05"],
])("the page of %j opens on %s", (date, opened) => {
  const page = open(date);
  expect(timeText(page.time).slice(0, 10)).toBe(opened);
  page.dispose();
});
