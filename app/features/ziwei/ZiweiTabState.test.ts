import { expect, test } from "vitest";
import type { ZiweiFlowItemVM } from "#engines/zuvra/index.ts";
import type { ZiweiTabState } from "./ZiweiTabState.ts";
import { openZiwei, tap } from "./ziweiInTest.ts";

const chosen = ({ selection }: ZiweiTabState) =>
  Object.values(selection.flows)
    .map((item) => item?.label)
    .join(" ");
/** The palace in sight, and whether it is highlighted. */
const palace = ({ selection, chart }: ZiweiTabState) =>
  `${chart?.palaces[selection.palaceIndex]?.earthlyBranch}${selection.palaceHighlighted ? "!" : ""}`;

test("choosing a part of a life chooses what it belongs to, and a second tap lets go of it", async () => {
  const { tab } = await openZiwei();
  expect([chosen(tab), palace(tab)]).toEqual(["", "戌"]);
  tap(tab, "daily", "初三");
  expect([chosen(tab), palace(tab)]).toEqual(["3-12 2003 正月 初三", "丑"]);
  tap(tab, "monthly", "正月");
  expect([chosen(tab), palace(tab)]).toEqual(["3-12 2003", "未"]);
  tap(tab, "yearly", "2003");
  expect([chosen(tab), palace(tab)]).toEqual(["3-12", "戌"]);
  tap(tab, "decadal", "童限");
  expect(tab.selection.flowBundle.yearly.map(({ label }) => label)).toEqual(["2001", "2002"]);
  tap(tab, "decadal", "童限");
  expect([chosen(tab), palace(tab)]).toEqual(["", "戌"]);
});

test("a month by the solar terms has days of the same name, and the one that is tapped is chosen", async () => {
  const { tab } = await openZiwei({ ziweiMonthBasis: 1 });
  tap(tab, "yearly", "2003");
  tap(tab, "monthly", "六月");
  const { daily } = tab.selection.flowBundle;
  const last = daily.at(-1) as ZiweiFlowItemVM;
  expect(daily.filter(({ label }) => label === last.label)).toHaveLength(2);
  tab.selectFlow(last);
  expect(tab.selection.flows.daily?.startDate.toYmd()).toBe("2003-08-07");
});

test("today is chosen down to the day, and the hour can follow", async () => {
  const { tab } = await openZiwei();
  tab.selectToday();
  expect(chosen(tab)).toBe("23-32 2025 闰六月 十二");
  tap(tab, "hourly", "巳时");
  expect(tab.selection.mutagenLayers).toEqual(["smallLimit", "monthly", "daily", "hourly"]);
  tab.selection.chooseLayer("natal");
  expect(tab.selection.mutagenLayers).toEqual(["natal", "decadal", "yearly", "smallLimit"]);
});

test("a palace is highlighted by a tap, and by a year where 四化 marks with colours", async () => {
  const { tab, settings } = await openZiwei();
  tab.selection.tapPalace(8);
  expect(palace(tab)).toBe("戌!");
  tab.selection.tapPalace(8);
  expect(palace(tab)).toBe("戌");
  tab.selection.tapPalace(0);
  expect(palace(tab)).toBe("寅!");
  tab.selectToday();
  settings.choose({ ziweiSanfangSizhengType: 2 });
  tab.selectSchool("四化");
  expect([chosen(tab), palace(tab)]).toEqual(["23-32 2025", "巳!"]);
  tap(tab, "yearly", "2025");
  expect(palace(tab)).toBe("申");
  tab.selectSchool("三合");
  expect(chosen(tab)).toBe("23-32");
});

test("what is only shown otherwise keeps the chart; a rule makes it anew and keeps what is chosen", async () => {
  const { tab, settings } = await openZiwei({ ziweiDefaultPan: 2 });
  expect(tab.school).toBe("飞星");
  tab.selectSchool("三合");
  tab.selectToday();
  tab.stepHours(2);
  const { chart } = tab;
  settings.choose({ ziweiShowLiuma: 0 });
  expect(tab.display.showLiuMa).toBe(false);
  tab.selectToday();
  settings.choose({ ziweiDefaultPan: 3 });
  expect([tab.chart, tab.school]).toEqual([chart, "三合"]);
  settings.choose({ ziweiMonthBasis: 1 });
  expect(tab.chart).not.toBe(chart);
  expect(tab.chart?.clockTimeText).toBe("2001-06-12 18:00");
  expect(chosen(tab)).toBe("16-25 2025 正月 十二");
});

test("an hour that is looked at can be saved, and goes when the record loads anew", async () => {
  const { tab, record } = await openZiwei();
  tab.selectToday();
  tab.stepHours(-24);
  tab.stepHours(1);
  expect([tab.unsavedHours, tab.chart?.clockTimeText, chosen(tab)]).toEqual([-23, "2001-06-11 17:00", ""]);
  tab.selectAstroType("human");
  expect(tab.unsavedHours).toBe(-23);
  record.settingsChanged();
  expect(tab.unsavedHours).toBe(-23);
  record.edited();
  await expect.poll(() => tab.unsavedHours).toBe(0);
  expect(tab.astroType).toBe("human");
});

test("what cannot be shown says why, and may come back", async () => {
  const answers = [
    { code: 500, success: false, msg: "x" },
    { year: 2001, month: 2, day: 30, hour: 12, minute: 0 },
    { year: 2001, month: 2, day: 28, hour: 12, minute: 0 },
  ];
  const { tab, record } = await openZiwei({}, { "/member/archive/ziwei/7": () => answers.shift() });
  expect(tab.problem).toBe("获取档案信息失败");
  record.edited();
  await expect.poll(() => tab.problem).toBe("紫微排盘失败：缺少出生时间或时间格式不正确");
  record.settingsChanged();
  expect(answers).toHaveLength(1);
  record.edited();
  await expect.poll(() => tab.problem).toBeUndefined();
});
