/*
 * Checks the flowing parts of a chart: which decade, year, month, day and hour belong to a moment,
 * the rows to choose them from, and the stars and transformations they bring. A moment first
 * becomes a selection, and the selection then yields either rows or active flows. Most cases use
 * one man born in 2001 and one moment in 2025, so results of different tests can be set side by
 * side.
 */
import { describe, expect, test } from "vitest";
import { readBirthTime } from "#engines/bazi/index.ts";
import {
  automaticMutagenLayers,
  buildActiveFlows,
  buildFlowBundle,
  buildFromArchive,
  buildTodayFlowSelection,
  type Config,
  dayMutagens,
  flowMutagens,
  horoscope,
  isSameFlowItem,
  liuDouBranch,
  mutagenLayersForSelection,
  type ZiweiFlowItemVM,
  type ZiweiFlowSelection,
  ziDouBranch,
} from "./index.ts";
import { testConfig } from "./testConfig.ts";

const at = (time: string) => readBirthTime(time, false);
/**
 * Neither summer time nor the sun is applied, so the hour of the chart is the one written in the
 * test.
 */
const chartOf = (time: string, changes: Partial<Config> = {}) => {
  const place = { zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
  return buildFromArchive({ clock: at(time), ...place, name: "", gender: 0 }, { ...testConfig, ...changes });
};
/** 六月 癸未 寅 */
const inWords = ({ label, leapHalfLabel, ganZhi, palaceIndex }: ZiweiFlowItemVM) =>
  `${label}${leapHalfLabel ?? ""} ${ganZhi} ${"寅卯辰巳午未申酉戌亥子丑"[palaceIndex]}`;
/**
 * Any day within the lunar year would do, as only the year of the selection decides which months
 * are listed. The second moment is the present and stays the same for all years.
 */
const monthsOf = (chart: ReturnType<typeof chartOf>, year: number) => {
  const selection = buildTodayFlowSelection(chart, at(`${year}-08-05 12:00`));
  return buildFlowBundle(chart, at("2025-08-05 12:00"), selection).monthly;
};
const solarTerms = { monthBasis: 1 };

/** 木三局, born in the second half of a leap fourth month at 申. */
const man = chartOf("2001-06-12 16:00");
const today = at("2025-08-05 10:00");

test("a day of the man of 2001", () => {
  const selection = buildTodayFlowSelection(man, today);
  // The values come in the order decade, year, month, day, with no hour. The month is at 寅, and
  // its 12th day eleven palaces further on, at 丑.
  expect(Object.values(selection).map((item) => item && inWords(item))).toEqual([
    "23-32 丙申 申",
    "2025 乙巳 巳",
    "闰六月（上） 癸未 寅",
    "十二 丙午 丑",
  ]);
  const { smallLimit, yearly, monthly } = buildActiveFlows(man, selection);
  // 2025 is the year of age 25, counted from 1 in 2001. The stem 乙 is that of the natal palace at
  // 未.
  expect(`${smallLimit?.heavenlyStem}${smallLimit?.earthlyBranch}`).toBe("乙未");
  // 命宫 of the year is at 巳, the branch of 2025, so it is fourth in a list that starts at 寅.
  expect(yearly?.palaceNames.join(" ")).toBe("子女 夫妻 兄弟 命宫 父母 福德 田宅 官禄 交友 迁移 疾厄 财帛");
  expect(yearly?.stars.map((stars) => stars.join("")).join("|")).toBe("陀|禄|羊喜||昌铃||钺曲||鸾|马火|魁|");
  expect(yearly?.suiqian12.slice(0, 4).join(" ")).toBe("天德 吊客 病符 岁建");
  expect(yearly?.boshi12.slice(0, 2).join(" ")).toBe("力士 博士");
  // The same flows must come from a bare moment as from a selection.
  expect(horoscope(man, today, 4)).toMatchObject({ smallLimit, yearly, monthly });
  // 子 has index 10, the man's month counts as 5 and his hour as 8: 10 - 5 + 8 + 1 = 14, which is
  // 2, 辰. For 2025 巳 has index 3, giving 7, 酉.
  expect([ziDouBranch(man), liuDouBranch(man, 2025)]).toEqual(["辰", "酉"]);
});

describe("months", () => {
  test.each([
    [1, "闰六月（上） 癸未 寅", "闰六月（下） 甲申 卯"],
    [2, "闰六月（上） 癸未 寅", "闰六月（下） 癸未 寅"],
    [3, "闰六月（上） 甲申 卯", "闰六月（下） 甲申 卯"],
  ])("a leap month by rule %i", (leapMonthBoundary, first, second) => {
    const months = monthsOf(chartOf("2001-06-12 16:00", { leapMonthBoundary }), 2025);
    // Six regular months come first, so the halves of the leap month are at 6 and 7. Rule 1 counts
    // them as the sixth and the seventh month, rule 2 both as the sixth, rule 3 both as the
    // seventh.
    expect(months.map(inWords).slice(6, 8)).toEqual([first, second]);
    const days = buildFlowBundle(man, today, { yearly: months[0], monthly: months[7] }).daily;
    // The second half starts on the 16th, and this month has 29 days, which leaves 14 rows.
    expect([days[0]?.label, days.at(-1)?.label]).toEqual(["十六", "廿九"]);
  });

  // 立春 of lunar 1984 comes twice: soon after its new year, and on the 15th of its last month.
  test.each([1984, 2024, 2025])("regular months of %i advance a palace each from 流斗 on", (year) => {
    const chart = chartOf("1980-03-12 16:00");
    // The halves of a leap month may share a palace with a neighbour, which would break the even
    // steps, so they are left out.
    const regular = monthsOf(chart, year).filter(({ leapHalfLabel }) => !leapHalfLabel);
    const first = regular[0] as ZiweiFlowItemVM;
    // The remainder carries the count from 丑, index 11, back to 寅, index 0.
    expect(regular.map(({ palaceIndex }) => palaceIndex)).toEqual(
      Array.from({ length: 12 }, (_, month) => (first.palaceIndex + month) % 12),
    );
    expect(chart.palaces[first.palaceIndex]?.earthlyBranch).toBe(liuDouBranch(chart, year));
  });

  test.each(Array.from({ length: 24 }, (_, hour) => hour))("by solar terms 2024 begins with 丙, born at %i", (hour) => {
    // The hour of birth must not shift the start of the month. A start taken before 16:27 would
    // still belong to the last month of the year before, and the stem would not be 丙.
    const [first, second] = monthsOf(chartOf(`1990-05-05 ${hour}:30`, solarTerms), 2024);
    expect(first?.startDate.toYmdHms()).toBe("2024-02-04 16:27:00");
    expect(first?.heavenlyStem).toBe("丙");
    const days = buildFlowBundle(man, today, { monthly: first }).daily;
    // From February 4 to March 4 are 26 + 4 = 30 days. The rows count whole days, so the first one
    // starts with the date and not at 16:27.
    expect(days).toHaveLength(30);
    expect(days[0]?.startDate.toYmd()).toBe("2024-02-04");
    expect(second?.startDate.toYmd()).toBe("2024-03-05");
  });
});

describe("today", () => {
  const labels = (chart: ReturnType<typeof chartOf>, time: string) =>
    Object.values(buildTodayFlowSelection(chart, at(time))).map((item) => item?.label);

  test.each([
    ["between the new year and 立春", solarTerms, "2025-02-01 12:00", ["23-32", "2024", "腊月", "初四"]],
    ["on the day of 立春", solarTerms, "2025-02-03 12:00", ["23-32", "2025", "正月", "初六"]],
    ["the same by lunar months", {}, "2025-02-01 12:00", ["23-32", "2025", "正月", "初四"]],
    ["in the childhood", {}, "2002-03-01 12:00", ["童限", "2002", "正月", "十八"]],
    ["before the birth", {}, "2001-05-01 12:00", ["童限", "2001", "正月", "初一"]],
    ["after the last decade", {}, "2200-05-01 12:00", ["113-122", "2122", "腊月", "廿九"]],
  ])("%s", (_, changes, time, expected) => {
    // By solar terms 2025-02-01 is still in 2024, though its day keeps the lunar name 初四. A moment
    // before the birth gives the first month and day, and one after the last decade ends at age
    // 122, in 2001 + 122 - 1 = 2122.
    expect(labels(chartOf("2001-06-12 16:00", changes), time)).toEqual(expected);
  });

  test("rows below what is not chosen show the present, and no pillars", () => {
    const bundle = buildFlowBundle(man, today);
    // With no decade chosen the years are those of the first one, 3–12, and 2001 + 3 - 1 = 2003.
    expect(bundle.yearly.map(({ label }) => label)).toEqual(Array.from({ length: 10 }, (_, i) => `${2003 + i}`));
    // The places still follow the present: 酉 is 流斗 of 2025, 寅 the current month and 丑 the current
    // day. The word undefined is the pillar that is held back.
    expect([bundle.monthly[0], bundle.daily[0], bundle.hourly[0]].map((item) => item && inWords(item))).toEqual([
      "正月 undefined 酉",
      "初一 undefined 寅",
      "子时 undefined 丑",
    ]);
    const otherMonth = monthsOf(man, 2024)[0];
    const { hourly } = buildFlowBundle(man, today, { monthly: otherMonth });
    // With a month but no day chosen, the hours belong to the first day of that month and not to
    // today.
    expect(hourly[0]?.startDate.toYmd()).toBe("2024-02-10");
  });
});

test.each([
  [1, "命宫"],
  [2, "财帛"],
])("童限 at %i is in %s", (age, name) => {
  // 童限 is the first row of the decades. For this man it has two years, as 命宫 begins at 3, so age -
  // 1 finds its year.
  const [decadal] = buildFlowBundle(man, today).decadal;
  const yearly = buildFlowBundle(man, today, { decadal }).yearly[age - 1];
  const palace = man.palaces.find((each) => each.name === name);
  expect(buildActiveFlows(man, { decadal, yearly }).decadal).toMatchObject({
    palaceIndex: palace?.index,
    heavenlyStem: palace?.heavenlyStem,
  });
});

test("before the birth and after the last decade no decade flows", () => {
  // Here a moment outside the decades gives undefined, while buildTodayFlowSelection settles on
  // the nearest rows. In 2130 the man would be 130, past the last age of 122.
  expect(horoscope(man, at("1999-05-01 12:00"), 0)).toMatchObject({ decadal: undefined, smallLimit: undefined });
  expect(horoscope(man, at("2130-05-01 12:00"), 0).decadal).toBeUndefined();
});

test("a chosen item is found again in new rows", () => {
  const find = () => buildFlowBundle(man, today).hourly;
  // Each call makes new objects, so they can be matched by content only. The twelve hours share
  // one date, and timeIndex tells them apart.
  expect(find().findIndex((item) => isSameFlowItem(item, find()[3]))).toBe(3);
  expect(isSameFlowItem(undefined, undefined)).toBe(false);
});

test("a part of a life transforms by its own stem, or by that of the palace where it begins", () => {
  const { yearly } = buildActiveFlows(man, buildTodayFlowSelection(man, today));
  const stars = (type: number) => yearly && [...flowMutagens(man, yearly, type).keys()].join(" ");
  // 2025 has the stem 乙, but its palace 巳 has 癸 in this chart, so the two types give different
  // stars. The keys stand in the order 禄, 权, 科, 忌.
  expect([stars(1), stars(2)]).toEqual(["天机 天梁 紫微 太阴", "破军 巨门 太阴 贪狼"]);
  // The stem is that of the day of birth, 丙午.
  expect([...dayMutagens(man).keys()].join(" ")).toBe("天同 天机 文昌 廉贞");
});

test("four layers of transformations go with what is chosen", () => {
  const { decadal, yearly, monthly, daily } = buildTodayFlowSelection(man, today);
  const [childhood] = buildFlowBundle(man, today).decadal;
  // The layers form one sequence from natal to hourly, and the window shows at most four that end
  // with the deepest choice. A year brings smallLimit with it, so it adds two layers at once. 童限
  // alone opens no window.
  const windowOf = (selection: ZiweiFlowSelection) => automaticMutagenLayers(selection).join(" ");
  expect([{}, { decadal: childhood }].map(windowOf)).toEqual(["", ""]);
  expect(windowOf({ decadal })).toBe("natal decadal");
  expect(windowOf({ decadal, yearly })).toBe("natal decadal yearly smallLimit");
  expect(windowOf({ decadal, yearly, monthly })).toBe("decadal yearly smallLimit monthly");
  expect(windowOf({ decadal, yearly, monthly, daily })).toBe("yearly smallLimit monthly daily");
  expect(windowOf({ decadal, yearly, monthly, daily, hourly: daily })).toBe("smallLimit monthly daily hourly");
  expect(mutagenLayersForSelection("natal").join(" ")).toBe("natal decadal yearly smallLimit");
  // Around a given layer the window takes one before it and two after. At the ends it is shifted
  // to keep four: natal has none before it, and daily has just hourly after it.
  expect(mutagenLayersForSelection("smallLimit").join(" ")).toBe("yearly smallLimit monthly daily");
  expect(mutagenLayersForSelection("daily").join(" ")).toBe("smallLimit monthly daily hourly");
});
