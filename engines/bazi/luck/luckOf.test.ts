/*
 * Checks the luck of a life from its decades down to spans of ten minutes, and how later pillars
 * meet those of a birth. Written birth times become charts, and the minute counts that come out
 * are turned back into text, so that expectations read as plain dates. Some tests pin single lives
 * to known results, while one sends four hundred births through rules that hold for each of them.
 */
import { describe, expect, test } from "vitest";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { minuteOf, timeOfMinute } from "../birth/beijingMinutes.ts";
import { birthChart } from "../birth/birthChart.ts";
import { readBirthTime } from "../birth/readBirthTime.ts";
import { meetingsOf, yearRelations } from "../relations/laterRelations.ts";
import { flowingDays, flowingHours, flowingMinutes, flowingMonths } from "./flowingPeriods.ts";
import { luckOf } from "./luckOf.ts";
import { luckYears, presentLuckYear } from "./luckYears.ts";

const usual = { ziShiWeiMing: 1, xinNianQiShi: 1 };
/**
 * Giving a longitude is what switches true solar time on.
 */
const charted = (time: string, longitude?: number) => {
  const place = { zone: "Asia/Chongqing", longitude, summerTime: true, trueSolarTime: longitude !== undefined };
  return birthChart({ clock: readBirthTime(time, false), ...place }, usual);
};
/**
 * Its pillars are 辛巳, 癸巳, 癸未 and 丁巳, which the relation tests further down hold against later
 * ones.
 */
const beijing = charted("2001-05-20 10:30");
/** Born 26 minutes after 立春, though by the sun it was still hours away. */
const kashgar = charted("1984-02-04 23:45", 75.99);

/**
 * Only the minutes are padded, so expectations say 4-8 and not 04-08. The sweep over many births
 * feeds this text back into `charted`, so its form has to stay readable there.
 */
const text = (minute: number) => {
  const { year, month, day, hour, minute: past } = timeOfMinute(minute);
  return `${year}-${month}-${day} ${hour}:${String(past).padStart(2, "0")}`;
};
const named = (name: string) => SixtyCycle.fromName(name);

// The first birth lies 21105 minutes after its solar term: 4 × 4320 + 10 × 360 + 18 × 12 leaves 9
// minutes, which count as 18时. In the last case the wait ends within the year of birth, so no
// small luck comes first and all ten periods are decades.
test.each([
  {
    chart: beijing,
    gender: 0,
    qiYun: "4年10个月18天18时",
    start: "2006-4-8 19:09",
    jiaoYun: "逢丙、辛年清明之后4天",
    periods: "2001丙辰 2006壬辰 2016辛卯 2026庚寅 2036己丑 2046戊子 2056丁亥 2066丙戌 2076乙酉 2086甲申",
    ends: "丙辰 壬子",
  },
  {
    chart: kashgar,
    gender: 0,
    qiYun: "9年10个月28天8时",
    start: "1994-1-3 6:49",
    jiaoYun: "逢戊、癸年大雪之后27天",
    periods: "1984癸亥 1994丁卯 2004戊辰 2014己巳 2024庚午 2034辛未 2044壬申 2054癸酉 2064甲戌 2074乙亥",
    ends: "癸亥 壬申",
  },
  {
    chart: kashgar,
    gender: 1,
    qiYun: "0年0个月2天4时",
    start: "1984-2-7 4:30",
    jiaoYun: "逢甲、己年立春之后2天",
    periods: "1984乙丑 1994甲子 2004癸亥 2014壬戌 2024辛酉 2034庚申 2044己未 2054戊午 2064丁巳 2074丙辰",
    ends: "辛酉 壬子",
  },
])("luck that starts after $qiYun", ({ chart, gender, periods, ends, start, ...texts }) => {
  const luck = luckOf(chart, gender);
  expect(luck).toMatchObject(texts);
  expect(text(minuteOf(luck.start))).toBe(start);
  expect(luck.periods.map(({ startYear, pillar }) => startYear + pillar.getName()).join(" ")).toBe(periods);
  const [first] = luck.periods;
  // Small luck steps away from the hour pillar once a year: back from 丁巳, the years 2001 to 2005
  // go from 丙辰 to 壬子.
  const years = first ? luckYears(chart, luck, first) : [];
  expect([years[0], years.at(-1)].map((each) => each?.smallLuck.getName()).join(" ")).toBe(ends);
});

test("every year of life belongs to one of ten periods, and the small luck goes on through all of them", () => {
  for (let i = 0; i < 400; i++) {
    // A step is 67 days and about 17.5 hours, so the births drift through months and hours and
    // cover some 74 years.
    const chart = charted(text(minuteOf(beijing.season) + i * 97_531));
    const luck = luckOf(chart, i % 2);
    const years = luck.periods.flatMap((period) => luckYears(chart, luck, period));
    const first = years[0]?.year ?? 0;
    expect(years[0]?.pillar).toEqual(chart.pillars[0]);
    expect(luck.periods).toHaveLength(10);
    expect(years.map(({ year, age }) => year - age)).toEqual(years.map(() => first - 1));
    expect(years.map(({ year }) => year)).toEqual(years.map((_, place) => first + place));
    // Sixty steps lead round the whole cycle to the same pillar, so a break where the small luck
    // hands over to the decades would show here.
    expect(years[0]?.smallLuck.next(luck.forward ? 60 : -60)).toEqual(years[60]?.smallLuck);
  }
});

test("whoever is alive has a luck that runs, however old, and the dead have ten periods", () => {
  const chart = charted("1929-10-03 16:40");
  const yearsIn = (year: number) => {
    // The middle of a year, where the calendar and the count from 立春 name the same one.
    const now = (year + 0.5 - 1970) * 365.2425 * 86_400_000;
    const luck = luckOf(chart, 1, now);
    return [luck.periods.length, presentLuckYear(chart, luck, now).year];
  };
  // Ten periods reach 2020: 1929 and 1930 under small luck, then nine decades from 1931. For 2027,
  // floor(96 / 10) + 1 gives ten decades, eleven periods in all. At 120, in 2048, the life still
  // counts as running; a year later it doesn't, so the list shrinks to ten and the year is held at
  // the last one.
  expect([1980, 2027, 2048, 2049].map(yearsIn)).toEqual([
    [10, 1980],
    [11, 2027],
    [13, 2048],
    [10, 2020],
  ]);
});

// A birth in January comes before 立春 and belongs to the year before: 2001-01-10 counts from 2000,
// so 2026 is year 27.
test.each([
  ["2001-01-10 12:00", "2000庚辰 1岁 己未", "2009庚寅 10岁", 27],
  ["1989-01-24 12:00", "1988戊辰 1岁 辛未", "1992丙寅 5岁", 39],
  ["1985-02-10 12:00", "1985乙丑 1岁 辛巳", "1987丁丑 3岁", 42],
])("the year pillar of %s names the first year of life", (time, first, decade, age) => {
  const chart = charted(time);
  const luck = luckOf(chart, 0);
  const years = luck.periods.flatMap((period) => luckYears(chart, luck, period));
  const [birth] = years;
  // During small luck `luckYears` puts one and the same object into both fields, so the first
  // difference marks the first decade.
  const start = years.find(({ luck, smallLuck }) => luck !== smallLuck);
  expect(`${birth?.year}${birth?.pillar} ${birth?.age}岁 ${birth?.smallLuck}`).toBe(first);
  expect(`${start?.year}${start?.luck} ${start?.age}岁`).toBe(decade);
  expect(years.find(({ year }) => year === 2026)?.age).toBe(age);
});

describe("from years down to minutes", () => {
  // Month 2 begins on 5 April, hence index 3.
  const hoursOf = (ziShiWeiMing: number) => {
    // 8 April 2026, a 壬子 day.
    const day = flowingDays(2026, 2)[3];
    return day ? flowingHours(day, { ziShiWeiMing }) : [];
  };
  const told = (periods: readonly { pillar: SixtyCycle; start: number }[]) =>
    periods.map(({ pillar, start }) => `${pillar} ${text(start)}`);

  test("a year has the months from 寅 to 丑, and each the days from its solar term on", () => {
    const months = flowingMonths(2026);
    expect(told([months[0], months[11]].flatMap((month) => month ?? []))).toEqual([
      "庚寅 2026-2-4 0:00",
      "辛丑 2027-1-5 0:00",
    ]);
    const days = flowingDays(2026, 2);
    expect(days).toHaveLength(30);
    expect(told(days.slice(0, 1))).toEqual(["己酉 2026-4-5 0:00"]);
    // The days run from 5 April to 4 May, and the last must end exactly where month 3 starts.
    expect(days.at(-1)?.end).toBe(months[3]?.start);
  });

  test("a day begins in the evening before, or cuts its first hour in two", () => {
    const [evening, midnight] = [hoursOf(1), hoursOf(0)];
    expect(told(evening.slice(0, 2))).toEqual(["庚子 2026-4-7 23:00", "辛丑 2026-4-8 1:00"]);
    expect(evening).toHaveLength(12);
    expect(told(midnight.slice(0, 2))).toEqual(["庚子 2026-4-8 0:00", "辛丑 2026-4-8 1:00"]);
    // One entry from index 12 on means thirteen parts: the 子 hour is split between both ends of
    // the day, and its late half already has the next stem.
    expect(told(midnight.slice(12))).toEqual(["壬子 2026-4-8 23:00"]);
  });

  test("ten minutes follow each other as hours do, also in the halves of a cut hour", () => {
    const branchesOf = (hour = hoursOf(0)[1]) =>
      hour ? flowingMinutes(hour).map(({ pillar }) => pillar.getEarthBranch().getName()) : [];
    expect(branchesOf().join("")).toBe("子丑寅卯辰巳午未申酉戌亥");
    // The half after midnight holds the last six spans of the 子 hour, the half before midnight the
    // first six.
    expect(branchesOf(hoursOf(0)[0]).join("")).toBe("午未申酉戌亥");
    expect(branchesOf(hoursOf(0)[12]).join("")).toBe("子丑寅卯辰巳");
    expect(told(hoursOf(1).slice(0, 1).flatMap(flowingMinutes)).at(-1)).toBe("丁亥 2026-4-8 0:50");
  });
});

// Type 1 means that stems restrain and branches clash, type 2 that both combine. 丙申 does the first
// with the luck 庚寅 and the second with the year 辛巳.
test.each([
  ["己酉", undefined, ""],
  ["戊申", "庚寅", "月2"],
  ["辛亥", "庚寅", "时1"],
  ["丙申", "庚寅", "运1 年2"],
  ["己亥", "庚寅", "月1"],
])("%s meets the birth and the luck %s", (pillar, luck, meetings) => {
  const found = meetingsOf(beijing.pillars, named(pillar), luck ? named(luck) : undefined);
  expect(found.map(({ name, type }) => name + type).join(" ")).toBe(meetings);
});

test("the relations of a year go before those of its luck, each told once", () => {
  const { stems, branches, pillars } = yearRelations(beijing.pillars, named("辛亥"), named("庚寅")).tags;
  const names = [stems, branches, pillars].map((tags) => tags.map(({ name }) => name).join(" "));
  expect(names).toEqual(["丁辛克", "巳亥冲 亥未拱合 寅亥破 寅亥合 寅巳刑 寅巳害", "丁巳辛亥天克地冲 庚寅盖头"]);
  // Places 0 to 3 are the birth, 4 the luck and 5 the year, so this is 丁 of the hour against 辛 of
  // the year.
  expect(stems[0]).toEqual({ name: "丁辛克", indexList: [3, 5] });
});
