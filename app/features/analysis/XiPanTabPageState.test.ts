import { expect, test, vi } from "vitest";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import type { SettingChanges } from "#contract/settings/SettingConfig.ts";
import { openLife } from "./lifeInTest.ts";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

const refused = { code: 500, success: false, msg: "" };
const columnsOf = ({ grid }: XiPanTabPageState) => grid.pillars.map(({ tianGan, diZhi }) => tianGan + diZhi).join(" ");

test.each<[SettingChanges, string, string, number]>([
  [{}, "丁巳 癸未 癸巳 辛巳 庚寅 丙午", "丁巳 癸未 癸巳 辛巳 庚寅 丙午 庚寅", 4 / 7],
  [
    { sizhuLiuyunOrder: 1, sizhuOrder: 1 },
    "庚寅 丙午 辛巳 癸巳 癸未 丁巳",
    "庚寅 丙午 庚寅 辛巳 癸巳 癸未 丁巳",
    3 / 7,
  ],
  [{ liunnianDayunOrder: 1 }, "丁巳 癸未 癸巳 辛巳 丙午 庚寅", "丁巳 癸未 癸巳 辛巳 庚寅 丙午 庚寅", 4 / 7],
])("with %o luck stands beside the birth, and a chosen month with it", async (choices, atFirst, withMonth, divider) => {
  const { tab } = openLife(choices);
  await tab.load();
  expect(columnsOf(tab)).toBe(atFirst);
  await tab.select("month", 0);
  expect(columnsOf(tab)).toBe(withMonth);
  expect(tab.grid.divider).toBe(divider);
  await tab.select("year", 2027);
  expect(tab.grid.pillars).toHaveLength(6);
});

test("the flow of the elements is told the luck that is selected, before all luck the small one of the year", async () => {
  const { record, tab } = openLife();
  await tab.load();
  expect(record.luck).toEqual({ daYunGanZhi: "庚寅", liuNianGanZhi: "丙午", isXiaoyun: false });
  await tab.select("year", 2003);
  expect(record.luck).toEqual({ daYunGanZhi: "甲寅", liuNianGanZhi: "癸未", isXiaoyun: true });
  expect(tab.grid.pillars.slice(4).map(({ zhuName }) => zhuName)).toEqual(["小运", "流年"]);
});

test.each([
  [2003, "甲寅", 1],
  [2005, "壬子", 0],
])("for 禄命派 the stem of 胎元, 甲, meets the small luck of %i, %s: %i", async (year, _, lines) => {
  const relations = { ganRelationList: [{ relation: "克", indexList: [0, 4] }], zhiRelationList: [] };
  const { tab } = openLife({ sanyuanSizhuRelationType: 2 }, { "/member/archive/ganZhiRelation": relations });
  await tab.load();
  await tab.select("year", year);
  await tab.walk?.showTaiMingShen(true);
  expect(tab.walk?.relations.ganRelationList).toHaveLength(lines);
});

test("of years that are tapped quickly the last one shows, with its own months, whatever comes late", async () => {
  const late = new Map<unknown, () => void>();
  const hold = async ({ query }: SentRequest) => {
    if (query.check === "0") await new Promise<void>((answer) => late.set(query.yearIndex, answer));
    return { liuYueList: [{ jieQi: `立春${query.yearIndex}`, check: 1 }] };
  };
  const { tab } = openLife({}, { "/member/archive/getMdhm/7": hold });
  await tab.load();
  const steps = [1, 2, 3, 4, 5].map((place) => tab.select("year", 2026 + place));
  await vi.waitFor(() => expect(late.size).toBe(5));
  expect([tab.walk?.year, columnsOf(tab)]).toEqual([2031, "丁巳 癸未 癸巳 辛巳 庚寅 丙午"]);
  for (const answer of [...late.values()].reverse()) {
    answer();
    await new Promise((resolve) => setTimeout(resolve));
  }
  await Promise.all(steps);
  expect(columnsOf(tab)).toBe("丁巳 癸未 癸巳 辛巳 庚寅 辛亥");
  expect(tab.walk?.step.strips.month[0]?.label).toBe("立春5");
});

test.each(["/member/archive/getMdhm/7", "/member/archive/ganZhiRelation"])(
  "when %s is refused, the old month is selected again and a message says so",
  async (path) => {
    let isRefused = false;
    const answers = { [path]: () => (isRefused ? refused : { liuYueList: [{ check: 1 }, {}, {}] }) };
    const { tab } = openLife({}, answers);
    await tab.load();
    isRefused = true;
    const before = tab.walk?.step;
    const step = tab.select("month", 2);
    expect(tab.walk?.placeIn("month")).toBe(2);
    await step;
    expect([tab.walk?.placeIn("month"), tab.walk?.step]).toEqual([0, before]);
    expect(SnackbarUtil.message?.type).toBe("error");
  },
);

test("another load keeps the year and what is selected in it; only 今 leads back to the present", async () => {
  const { tab } = openLife();
  await tab.load();
  await tab.select("year", 2012);
  await tab.select("month", 3);
  await tab.select("day", 7);
  await tab.load();
  expect([tab.walk?.year, tab.walk?.placeIn("month"), tab.walk?.placeIn("day")]).toEqual([2012, 3, 7]);
  expect(columnsOf(tab)).toBe("丁巳 癸未 癸巳 辛巳 壬辰 壬辰 癸巳");
  await tab.returnToPresent();
  expect(columnsOf(tab)).toBe("丁巳 癸未 癸巳 辛巳 庚寅 丙午");
});

test("what a finger touches is asked for, and at rest the neighbours too; nothing is asked twice", async () => {
  const { device, tab } = openLife();
  await tab.load();
  const asked = () => device.http.sent.filter(({ path }) => path.endsWith("getMdhm/7")).length;
  tab.walk?.ask("year", 2030);
  await tab.select("year", 2030);
  expect(asked()).toBe(2);
  await device.clock.advance(300);
  await vi.waitFor(() => expect(asked()).toBe(4));
  await tab.select("year", 2031);
  expect(asked()).toBe(4);
});

test("every step leaves 胎命身 and the search for another stem to read from", async () => {
  const { record, tab } = openLife();
  await tab.load();
  for (const select of [() => tab.select("day", 3), () => tab.select("minute", 3)]) {
    await tab.walk?.showTaiMingShen(true);
    record.taiJiMode = true;
    expect(columnsOf(tab)).toBe("丁巳 癸未 癸巳 辛巳 甲申");
    await select();
    expect(tab.grid.pillars.length).toBeGreaterThan(5);
    expect(record.taiJiMode).toBe(false);
  }
});

test("after a step the pillars light up that the time meets as a whole", async () => {
  const { device, tab } = openLife();
  await tab.load();
  await tab.select("year", 2031);
  const lit = () => tab.grid.pillars.filter((pillar) => tab.grid.isBlinking(pillar, pillar.tianGan));
  expect(lit()).toEqual([]);
  await device.clock.advance(300);
  expect(lit().map(({ zhuName }) => zhuName)).toEqual(["时柱", "流年"]);
});

test("the year spirits are counted from the luck, the day stem or the year, as the member wants", async () => {
  const { settings, tab } = openLife({ chuanGongYaYun: 1 });
  await tab.load();
  await tab.select("year", 2025);
  const taiSui = ([1, 2, 3] as const).map((qiTaiSuiType) => {
    settings.choose({ qiTaiSuiType });
    return tab.taiSui;
  });
  expect(taiSui).toEqual(["卯", "子", "巳"]);
  settings.choose({ chuanGongYaYun: 0 });
  expect(tab.taiSui).toBeUndefined();
});
