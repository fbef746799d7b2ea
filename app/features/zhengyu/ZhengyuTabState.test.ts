import { afterEach, beforeEach, expect, test } from "vitest";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { timeText } from "#engines/localTime/index.ts";
import { stepped } from "./laterMoment.ts";
import { ZhengyuTabState } from "./ZhengyuTabState.ts";

const birth = {
  ...{ name: "李白", gender: 0, year: 2001, month: 5, day: 20, hour: 10, minute: 30, piZhu: "" },
  ...{ lng: 116.4, lat: 39.9, zone: "Asia/Chongqing", birthAddress: "北京市_北京市_东城区" },
};
let answers: Record<string, unknown>;
let settings: ReturnType<typeof settingsInTest>;

beforeEach(() => {
  answers = { "/member/archive/zhengyu/7": birth };
  setPlatform(fakePlatform({ http: fakeHttp(answers) }));
  settings = settingsInTest();
});

afterEach(() => AppTranslations.setLocale({ language: "zh", region: "CN" }));

async function open() {
  const tab = new ZhengyuTabState(new ShownRecord("7"));
  await tab.load("record");
  return tab;
}

test("a birth can be looked at some time later; the sun moves no pillars that were entered for it", async () => {
  answers["/member/archive/zhengyu/7"] = { ...birth, lng: 87.6, paipanType: 1, tianGan: "辛癸癸丁", diZhi: "巳巳未巳" };
  const tab = await open();
  expect(tab.chart?.isBySun).toBe(false);
  tab.selected = { star: "水", ofFlow: false };
  expect([tab.unsavedHours, tab.chart?.pillars.join("")]).toEqual([0, "辛巳癸巳癸未丁巳"]);
  tab.stepBirth(24);
  expect([tab.unsavedHours, tab.chart?.pillars.join("")]).toEqual([24, "辛巳癸巳甲申己巳"]);
  expect(tab.selected).toBeUndefined();
  tab.stepBirth(-24);
  expect(tab.unsavedHours).toBe(0);
});

test("a day that changes at midnight is said, but not to others: it tells nearly the hour", async () => {
  answers["/member/archive/zhengyu/7"] = { ...birth, zhenTaiYangShi: 1, hour: 23 };
  const tab = await open();
  expect(tab.shownWheel?.ruleOfItsOwn).toBe("零点换日");
  tab.record.isAnonymous = true;
  expect(tab.shownWheel?.ruleOfItsOwn).toBeUndefined();
});

test("settings and another moment leave the selected star; a failed load leaves the chart", async () => {
  const tab = await open();
  tab.selected = { star: "水", ofFlow: true };
  tab.stepLater({ years: 10 });
  settings.choose({ zwMingGong: 0 });
  expect([tab.selected?.star, tab.chart?.life.palace]).toEqual(["水", "戌"]);
  answers["/member/archive/zhengyu/7"] = { code: 500, success: false, msg: "网络异常", data: null };
  await tab.load("record");
  expect([tab.hasFailed, tab.problem, tab.chart?.life.palace]).toEqual([true, undefined, "戌"]);
});

test("the birthplace follows the reader to another script, and what is looked at stays", async () => {
  const tab = await open();
  tab.stepBirth(1);
  answers["/member/archive/zhengyu/7"] = { ...birth, birthAddress: "北京市_北京市_東城區" };
  await tab.load("settings");
  expect(tab.shownWheel?.place).toBe("北京市 东城区");
  await AppTranslations.setLocale({ language: "zh", region: "TW" });
  await tab.load("settings");
  expect([tab.shownWheel?.place, tab.unsavedHours]).toEqual(["北京市 東城區", 1]);
});

test("a birth that never was says so, and of an unknown hour all charts learn", async () => {
  answers["/member/archive/zhengyu/7"] = { ...birth, month: 2, day: 30 };
  expect((await open()).problem).toContain("出生时间");
  answers["/member/archive/zhengyu/7"] = { ...birth, hourUnknown: 1, piZhu: undefined };
  const tab = await open();
  expect([tab.record.hourUnknown, tab.chart?.isBySun, tab.note]).toEqual([1, false, undefined]);
});

test.each([
  ["2024-02-29", { years: 1 }, "2025-03-01"],
  ["2024-01-31", { days: 30 }, "2024-03-01"],
  ["2190-06-01", { years: 10 }, undefined],
  ["2199-12-31", { days: 1 }, undefined],
  ["1201-01-01", { days: -1 }, "1200-12-31"],
  ["0001-01-01", { days: -1 }, undefined],
])("from %s on by %o is %s", (date, step, expected) => {
  const [year = 0, month = 0, day = 0] = date.split("-").map(Number);
  const later = stepped({ year, month, day, hour: 12, minute: 0, second: 0 }, step);
  expect(later && timeText(later).slice(0, 10)).toBe(expected);
});
