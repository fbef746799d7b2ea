import { beforeEach, expect, test } from "vitest";
import { connection } from "#app/core/http/connection.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { fakeHttp, type SentRequest } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { HttpFailure } from "#app/platform/http.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { AlmanacAnswers } from "./AlmanacAnswers.ts";
import { activityGroups } from "./activityGroups.ts";
import { DiscoverCalendarState } from "./DiscoverCalendarState.ts";
import { canSeek, toggleChoice, withBasis } from "./DiscoverFilterState.ts";

let device: FakePlatform;
let isDown: boolean;

/** A server whose answers for a month are the first and the second of it. */
const dates = ({ query, body }: SentRequest) => {
  if (isDown) throw new HttpFailure("badResponse", { status: 500 });
  const { month } = { ...query, ...(body as object) } as { month: string };
  return [`${month}-01`, `${month}-02`];
};

beforeEach(async () => {
  isDown = false;
  const answers = {
    "/member/archive/dateKeywords": () => (isDown ? { code: 500, success: false, msg: "" } : { yi: ["约会"], ji: [] }),
    "/member/archive/keywordDates": dates,
    "/member/archive/ganZhiRelationDates": dates,
    "/sizhu/agreementUrl": {},
  };
  device = fakePlatform({ http: fakeHttp(answers) });
  setPlatform(device);
  const auth = new AuthController();
  locator.put(AuthController, auth);
  await auth.login("session");
  locator.put(AlmanacAnswers, new AlmanacAnswers());
});

const june = { year: 2026, month: 6, day: 19, hour: 12, minute: 30, second: 0 };
const record = { id: "7", pillars: { yearPillar: "辛巳", monthPillar: "癸巳", dayPillar: "癸未" } };
const marked = (calendar: DiscoverCalendarState, month: number) =>
  Array.from({ length: 30 }, (_, i) => i + 1).filter((day) => calendar.matchesFilter(toDayNumber(2026, month, day)));
const settle = () => device.clock.advance(20);
const monthsAsked = () => device.http.sent.map(({ query }) => query.month).filter(Boolean);

function openCalendar() {
  const calendar = new DiscoverCalendarState("month", june);
  calendar.setRecord(record);
  return calendar;
}

test("days are sought in the month in sight and beside it, also when it was only swiped to", async () => {
  const calendar = openCalendar();
  calendar.setFilter(toggleChoice(calendar.filter, "selectedActivities", "约会"));
  await settle();
  expect(monthsAsked()).toEqual(["2026-05", "2026-06", "2026-07"]);
  calendar.look(toDayNumber(2026, 8, 1));
  await settle();
  expect(monthsAsked().slice(3)).toEqual(["2026-08", "2026-09"]);
  expect(marked(calendar, 8)).toEqual([1, 2]);
  expect(calendar.day).toBe(toDayNumber(2026, 6, 19));
  calendar.dispose();
});

test("while the server fails the days are worked out here, and it is asked again when it is back", async () => {
  isDown = true;
  const calendar = openCalendar();
  calendar.setFilter(toggleChoice(calendar.filter, "selectedActivities", "约会"));
  await settle();
  expect(marked(calendar, 6)).toEqual([1, 2, 12, 13, 22, 25]);
  expect(calendar.yiJi?.yi).toContain("演讲");
  calendar.setFilter(toggleChoice(calendar.filter, "selectedRelationTypes", "六冲"));
  await settle();
  expect(marked(calendar, 6)).toEqual([8, 20]);

  isDown = false;
  connection.isLost = true;
  connection.isLost = false;
  await settle();
  expect(marked(calendar, 6)).toEqual([1, 2]);
  expect(calendar.yiJi?.yi).toEqual(["约会"]);
  calendar.dispose();
});

test("the days of a shared record are asked for by the word of its link", async () => {
  const calendar = openCalendar();
  calendar.setRecord({ id: "s-w1", pillars: undefined });
  calendar.setFilter(toggleChoice(calendar.filter, "selectedRelationTypes", "六冲"));
  await settle();
  expect(marked(calendar, 6)).toEqual([1, 2]);
  expect(calendar.yiJi?.yi).toEqual(["约会"]);
  for (const { query, body } of device.http.sent)
    expect({ ...query, ...(body as object) }).toMatchObject({ archiveId: "s-w1" });
  calendar.dispose();
});

test("by the almanac a day on which nothing should be done is bad for everything", () => {
  const calendar = new DiscoverCalendarState("month", june);
  const filter = toggleChoice(calendar.filter, "selectedActivities", "嫁娶");
  const count = () =>
    Array.from({ length: 365 }, (_, i) => toDayNumber(2026, 1, 1) + i).filter((day) => calendar.matchesFilter(day))
      .length;
  calendar.setFilter(filter);
  expect(count()).toBe(86);
  calendar.setFilter({ ...filter, yiJiType: "ji" });
  expect(count()).toBe(234);
  const offered = activityGroups.traditionalAlmanac.flatMap(({ items }) => items);
  for (const yiJiType of ["yi", "ji"] as const)
    for (const activity of offered.filter((each) => canSeek(each, yiJiType))) {
      calendar.setFilter({ ...filter, yiJiType, selectedActivities: [activity] });
      expect(count(), `${yiJiType} ${activity}`).toBeGreaterThan(0);
    }
  calendar.dispose();
});

test("a record brings its chart's lists, until the person chooses the almanac's for all calendars", async () => {
  const calendar = openCalendar();
  expect(calendar.filter.yiJiBasis).toBe("baziChart");
  calendar.setFilter(withBasis(calendar.filter, "traditionalAlmanac"));
  calendar.setRecord({ ...record, id: "8" });
  expect(calendar.filter.yiJiBasis).toBe("traditionalAlmanac");
  expect(calendar.yiJi?.ji).toEqual(["诸事不宜"]);
  await locator.get(AuthController).logout();
  expect(calendar.record).toBeUndefined();
  calendar.dispose();
  const next = openCalendar();
  await settle();
  expect(next.filter.yiJiBasis).toBe("traditionalAlmanac");
  next.switchBasis();
  expect(next.filter.yiJiBasis).toBe("baziChart");
  next.dispose();
});

test("for a child nobody looks for days of love and work, and the dead have the almanac alone", async () => {
  const calendar = openCalendar();
  const bornAs = (stage: "child" | "over") => ({ id: "8", pillars: { ...record.pillars, stage } });
  calendar.setFilter(toggleChoice(calendar.filter, "selectedActivities", "约会"));
  calendar.setRecord(bornAs("child"));
  expect([calendar.filter.yiJiBasis, calendar.filter.selectedActivities]).toEqual(["baziChart", []]);
  calendar.setRecord(bornAs("over"));
  expect([calendar.hasOwnLists, calendar.yiJi?.ji]).toEqual([false, ["诸事不宜"]]);
  calendar.dispose();
});

test("the time goes on until somebody picks one, and a look at it does not turn the page", async () => {
  const calendar = openCalendar();
  calendar.look(toDayNumber(2026, 8, 1));
  calendar.followClock();
  expect(calendar.moment).toMatchObject({ month: 6, day: 19, hour: 10, minute: 15 });
  expect([calendar.sight, calendar.isTodayInSight]).toEqual([toDayNumber(2026, 8, 1), false]);
  calendar.pick({ ...june, hour: 8 });
  calendar.selectDay(toDayNumber(2026, 6, 20));
  calendar.followClock();
  expect(calendar.moment).toMatchObject({ day: 20, hour: 8, minute: 30 });
  calendar.goToday();
  await device.clock.advance(60_000);
  calendar.followClock();
  expect([calendar.moment.minute, calendar.isTodayInSight]).toEqual([16, true]);
  calendar.dispose();
});

test("nobody knows what a day suits for a chart that there is not", () => {
  const calendar = new DiscoverCalendarState("week", june);
  calendar.setFilter(withBasis(calendar.filter, "baziChart"));
  expect(calendar.yiJi).toBeUndefined();
  calendar.dispose();
});

test("equal questions share a request, and a late answer to the last member is dropped", async () => {
  const [one, other] = [openCalendar(), openCalendar()];
  await settle();
  expect(device.http.sent).toHaveLength(1);
  void one.refresh();
  await locator.get(AuthController).logout();
  await settle();
  for (const calendar of [one, other]) {
    calendar.setRecord({ ...record, pillars: undefined });
    expect(calendar.yiJi).toBeUndefined();
    calendar.dispose();
  }
});

test("months are stepped by the nearest day, and not beyond the calendar", () => {
  const calendar = new DiscoverCalendarState("month", { ...june, month: 1, day: 31 });
  calendar.moveMonth(1);
  expect([calendar.day, calendar.moment.hour, calendar.moment.minute]).toEqual([toDayNumber(2026, 2, 28), 12, 30]);
  calendar.select({ ...june, year: 2099, month: 12 });
  calendar.moveMonth(1);
  expect(calendar.day).toBe(toDayNumber(2099, 12, 19));
  calendar.select({ ...june, year: 1, month: 1 });
  calendar.moveMonth(-1);
  expect(calendar.day).toBe(toDayNumber(1, 1, 19));
  calendar.dispose();
});

test("the present day follows midnight", async () => {
  const calendar = new DiscoverCalendarState("week");
  expect(calendar.today.day).toBe(toDayNumber(2024, 5, 1));
  await device.clock.advance(14 * 3_600_000);
  expect(calendar.today.day).toBe(toDayNumber(2024, 5, 2));
  calendar.dispose();
});
