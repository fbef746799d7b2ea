import { beforeEach, expect, test } from "vitest";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { ZiweiArchive } from "#contract/ZiweiArchive.ts";
import { ziweiConfig } from "#contract/ziweiConfig.ts";
import {
  buildFlowBundle,
  buildTodayFlowSelection,
  type ZiweiChartVM,
  type ZiweiFlowSelection,
} from "#engines/zuvra/index.ts";
import { chartOfRecord } from "./chartOfRecord.ts";
import { flowSummary } from "./flowSummary.ts";
import { showsFlowStar, ZiweiChartDisplaySettings } from "./ZiweiChartDisplaySettings.ts";

beforeEach(() => setPlatform(fakePlatform()));

const record = { name: "甲", year: 2001, month: 6, day: 12, hour: 16, minute: 0, lng: 87.6 };
const chartOf = (settings: Partial<SettingConfig> = {}, birth: object = {}) =>
  chartOfRecord(ZiweiArchive.parse({ ...record, ...birth }), ziweiConfig({ ...SettingConfig.initial, ...settings }));
const stars = (chart: ZiweiChartVM | undefined) =>
  chart?.palaces.flatMap(({ minorStars, adjectiveStars }) => [...minorStars, ...adjectiveStars]) ?? [];

test("a chart is made by what the person has chosen", () => {
  expect(chartOf()).toMatchObject({ birthTimeText: "2001-06-12 13:50", isBySun: true, month: 5 });
  expect(chartOf({ ziweiZhenTaiYangShi: 0 })).toMatchObject({ isBySun: false, timeIndex: 8 });
  expect(chartOf({ ziweiMonthBasis: 1 }, { month: 6, day: 4 })).toMatchObject({ month: 4 });
  const sun = stars(chartOf({ ziweiXinSihua: "巨阳武昌" })).find(({ name }) => name === "文曲");
  expect(sun?.mutagen).toBeUndefined();
  expect(stars(chartOf()).some(({ name }) => name === "华盖")).toBe(true);
  expect(stars(chartOf({ ziweiShowHuagai: 0 })).some(({ name }) => name === "华盖")).toBe(false);
});

test.each([
  ["a day that no calendar has", { month: 4, day: 31 }],
  ["a leap month that the year lacks", { calendarType: 1, month: 5, runYue: 1 }],
])("%s has no chart", (_, birth) => expect(chartOf({}, birth)).toBeUndefined());

test("the chosen time in a line", () => {
  const chart = chartOf({ ziweiZhenTaiYangShi: 0 }) as ZiweiChartVM;
  const today = { year: 2025, month: 8, day: 5, hour: 10, minute: 0, second: 0 };
  const selection = buildTodayFlowSelection(chart, today);
  const { yearly, monthly, daily } = selection;
  const hourly = buildFlowBundle(chart, today, selection).hourly[5];
  const line = (selection: ZiweiFlowSelection) => flowSummary({ chart, selection });
  expect(line({})).toBe("");
  expect(line({ yearly })).toBe("流年：2025 乙巳年 虚岁25岁");
  expect(line({ yearly, monthly })).toBe("流年：2025 乙巳年 农历闰六月（上）");
  expect(line({ yearly, monthly, daily })).toBe("公历 2025年8月5日 星期二");
  expect(line({ yearly, monthly, daily, hourly })).toBe("公历 2025年8月5日 周二 巳时");
  const byTerms = chartOf({ ziweiMonthBasis: 1 }) as ZiweiChartVM;
  const selected = buildTodayFlowSelection(byTerms, today);
  const month = { yearly: selected.yearly, monthly: selected.monthly };
  expect(flowSummary({ chart: byTerms, selection: month })).toBe("流年：2025 乙巳年 节气六月");
});

test("one switch shows or hides a star of every part of a life", () => {
  const display = (changes: Partial<SettingConfig>) =>
    ZiweiChartDisplaySettings.of({ ...SettingConfig.initial, ...changes });
  expect(display({})).toMatchObject({ showZayao: true, showSihuaLines: false, sanfangSizhengType: 1, panSixiang: 2 });
  expect([showsFlowStar(display({}), "马"), showsFlowStar(display({ ziweiShowLiuma: 0 }), "马")]).toEqual([
    true,
    false,
  ]);
  expect(showsFlowStar(display({}), "火")).toBe(false);
});
