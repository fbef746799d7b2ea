/*
 * Charts births at chosen moments and checks the texts, pillars, luck periods and month numbers
 * that come back with the chart. The cases go through chartOf, which starts from one Hangzhou
 * birth and the test settings, so a case names just what differs. Many sit where two calendars or
 * two clocks disagree, and the expected value shows which of them a field follows.
 */
import { expect, test } from "vitest";
import { pillarsNamed, readBirthTime } from "#engines/bazi/index.ts";
import { yearlyItem } from "./flowItems.ts";
import { buildFromArchive, type Config, getPalace, type ZiweiBirth } from "./index.ts";
import { testConfig } from "./testConfig.ts";

/**
 * The spaces around the name are deliberate: the first test expects them trimmed.
 */
const hangzhou = { name: " 甲 ", gender: 0, zone: "Asia/Shanghai", longitude: 120.21, summerTime: true };
const chartOf = (time: string, changes: Partial<ZiweiBirth> = {}, config: Partial<Config> = {}, offsetHour = 0) =>
  buildFromArchive(
    { ...hangzhou, clock: readBirthTime(time, false), trueSolarTime: true, ...changes },
    { ...testConfig, ...config },
    { offsetHour },
  );

test("the centre tells of the birth by the clock, by the sun and by the moon", () => {
  // 87.6° is 32.4° west of the zone's meridian at 120°. At four minutes a degree the sun is about
  // 130 minutes behind, so 16:00 becomes 13:50 and the hour 未 instead of 申.
  const chart = chartOf("2001-06-12 16:00", { longitude: 87.6 });
  expect(chart).toMatchObject({
    name: "甲",
    yinYangGenderText: "阴男",
    clockTimeText: "2001-06-12 16:00",
    birthTimeText: "2001-06-12 13:50",
    lunarTimeText: "辛巳年闰四月廿一 未时",
    jieqiFourPillars: ["辛巳", "甲午", "丙午", "乙未"],
  });
  expect(chart.baziDecadalItems.map(({ ganZhi, startYear, startAge }) => `${ganZhi} ${startYear} ${startAge}`)).toEqual(
    [
      "癸巳 2003 3",
      "壬辰 2013 13",
      "辛卯 2023 23",
      "庚寅 2033 33",
      "己丑 2043 43",
      "戊子 2053 53",
      "丁亥 2063 63",
      "丙戌 2073 73",
    ],
  );
});

test.each([
  // On the last day of a year that luck begins in, as beside the four pillars.
  ["2000-02-13 12:01", 1, "丁丑 2002 3", 27],
  ["1989-01-24 12:00", 0, "丙寅 1992 5", 39],
  // Its lunar year is the one before that of its pillar.
  ["1985-02-10 12:00", 0, "丁丑 1987 4", 43],
])("ages of %s all count from its lunar year", (time, gender, decade, age) => {
  // The 1989 birth falls before the new year and so belongs to lunar 1988: 1992 gives 1992 - 1988
  // + 1 = 5, and 2026 gives 39.
  const chart = chartOf(time, { gender });
  const [first] = chart.baziDecadalItems;
  expect(`${first?.ganZhi} ${first?.startYear} ${first?.startAge}`).toBe(decade);
  expect(yearlyItem(chart, 2026).age).toBe(age);
});

test.each([
  ["summer time is taken off, by the sun", {}, 6, "12:27"],
  ["and by the clock", { trueSolarTime: false }, 6, "12:30"],
  ["where summer time does not count, the clock's hour does", { summerTime: false, trueSolarTime: false }, 7, "13:30"],
])("%s", (_, changes, timeIndex, time) => {
  // An hour off 13:30 leaves 12:30, and the sun takes about three minutes more. Hour 12 gives
  // floor(13 / 2) = 6, hour 13 gives 7.
  expect(chartOf("1988-07-01 13:30", changes)).toMatchObject({ timeIndex, birthTimeText: `1988-07-01 ${time}` });
});

test("阴 and 阳 go by the lunar year, as the decades do", () => {
  // This day is after 立春 but before the lunar new year, so the year pillar is already 甲辰 while the
  // lunar year is still 癸卯, which is 阴.
  const chart = chartOf("2024-02-06 12:00");
  expect([chart.yinYangGenderText, chart.jieqiFourPillars[0]]).toEqual(["阴男", "甲辰"]);
  const soul = getPalace(chart, "命宫");
  expect(getPalace(chart, "兄弟").decadalRange[0]).toBe(soul.decadalRange[0] + 10);
  expect(chartOf("2024-02-06 12:00", { gender: 1 }).yinYangGenderText).toBe("阴女");
});

test("a birth after 23:00 keeps its own time and is charted for the next day", () => {
  const clock = { trueSolarTime: false };
  const late = chartOf("2000-01-01 23:40", clock);
  // 23:40 has timeIndex 12 and 00:40 has 0, so equal palaces show that the late hour was moved on
  // to the next day.
  expect(late.palaces).toEqual(chartOf("2000-01-02 00:40", clock).palaces);
  expect(late).toMatchObject({ clockTimeText: "2000-01-01 23:40", lunarTimeText: "己卯年冬月廿六 子时" });
  const own = chartOf("2000-01-01 23:40", clock, { dayDivide: "current" });
  expect(own.palaces).toEqual(chartOf("2000-01-01 00:40", clock).palaces);
  expect(own.lunarTimeText).toBe("己卯年冬月廿五 子时");
});

test("months by the solar terms change with their minute, wherever the birth was", () => {
  const monthOf = (time: string, changes: Partial<ZiweiBirth> = {}) => chartOf(time, changes, { monthBasis: 1 }).month;
  expect([monthOf("2024-02-04 16:26"), monthOf("2024-02-04 16:27")]).toEqual([12, 1]);
  // 04:00 in New York is 17:00 in Shanghai, past the 16:27 at which the month turned there.
  expect(monthOf("2024-02-04 04:00", { zone: "America/New_York", longitude: -74 })).toBe(1);
});

test("other hours are looked at without the record, and a birth given as pillars keeps its month", () => {
  expect(chartOf("2001-06-12 16:00", {}, {}, 24)).toMatchObject({ clockTimeText: "2001-06-13 16:00" });
  const pillars = pillarsNamed(["辛巳", "癸巳", "丙午", "丙申"]);
  // The month comes from the given 巳 pillar: index 3 from 寅, plus 1, is 4. The date itself lies in
  // the 午 month, which would give 5.
  expect(chartOf("2001-06-12 16:00", { pillars }, { monthBasis: 1 })).toMatchObject({ month: 4, timeIndex: 8 });
});
