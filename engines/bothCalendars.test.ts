/*
 * Holds the two calendar engines against recorded facts and against each other. Both are wrapped
 * in the same Calendar interface, so one test runs the facts through either of them and lists
 * those that fail; the wrappers level out where the engines count terms or leap months
 * differently. Another test walks through two centuries and compares dates and pillars as text,
 * and the last feeds broken numbers to the makers of dates.
 */
import { readFileSync } from "node:fs";
import { describe, expect, test } from "vitest";
import * as kairal from "./kairal/index.ts";
import * as second from "./lunar_calendar/index.ts";

/** What almanacs and histories say; the source stands in each row. Times are Beijing time, within a minute. */
type Fact = { source: string } & (
  | { kind: "monthStart"; year: number; month: number; date: string }
  | { kind: "leapMonth"; year: number; month: number }
  | { kind: "date"; year: number; month: number; day: number; date: string; cycle?: string }
  | { kind: "termDay"; term: string; date: string }
  | { kind: "termTime"; term: string; time: string }
);

/**
 * The type is only a promise, since JSON.parse checks nothing; a row of another kind ends in the
 * default branch below and fails.
 */
const facts: Fact[] = JSON.parse(readFileSync(new URL("calendarFacts.json", import.meta.url), "utf8"));

const yearOf = (date: string) => Number(date.slice(0, 4));
const minuteOf = (time: string) => Number(time.slice(11, 13)) * 60 + Number(time.slice(14, 16));

interface Calendar {
  day(year: number, month: number, day: number): { date: string; cycle: string };
  leapMonth(year: number): number;
  /** The day of a term as the almanac had it, or its exact moment. */
  termDay(year: number, term: string): string;
  termTime(year: number, term: string): string;
}

/**
 * kairal opens a year with the winter solstice before it, so the 冬至 of December 2023 belongs to
 * 2024 there.
 */
const termOf = (year: number, name: string) => kairal.SolarTerm.fromName(name === "冬至" ? year + 1 : year, name);
const pad = (value: number, length = 2) => String(value).padStart(length, "0");
const ymd = ({ year, month, day }: kairal.SolarDay) => `${pad(year, 4)}-${pad(month)}-${pad(day)}`;

const kairalCalendar: Calendar = {
  day(year, month, day) {
    const lunarDay = kairal.LunarDay.fromYmd(year, month, day);
    return { date: ymd(lunarDay.getSolarDay()), cycle: lunarDay.getSixtyCycle().getName() };
  },
  leapMonth: (year) => kairal.LunarYear.fromYear(year).getLeapMonth(),
  termDay: (year, term) => ymd(termOf(year, term).getSolarDay()),
  termTime(year, term) {
    const time = termOf(year, term).getJulianDay().getSolarTime();
    return `${ymd(time.getSolarDay())} ${pad(time.hour)}:${pad(time.minute)}`;
  },
};

function secondTermTime(year: number, term: string): string {
  // The list reaches beyond the civil year, so one name can occur twice; the year of the moment
  // tells which is meant.
  const found = second.LunarYear.fromYear(year).terms.find(({ name, solar }) => name === term && solar.year === year);
  // A term that is not found gives a text that equals no date, so its fact fails instead of
  // throwing.
  return found?.solar.toYmdHms().slice(0, 16) ?? "none";
}

const secondCalendar: Calendar = {
  day(year, month, day) {
    const lunar = second.Lunar.fromYmd(year, month, day);
    return { date: lunar.solar.toYmd(), cycle: lunar.getDayInGanZhi() };
  },
  leapMonth(year) {
    const months = second.LunarYear.fromYear(year).getMonthsInYear();
    // Leap months bear negative numbers: -4 is returned as 4. A year without one gives -0, which
    // !== does not tell from 0.
    return -(months.find(({ month }) => month < 0)?.month ?? 0);
  },
  termDay: (year, term) => secondTermTime(year, term).slice(0, 10),
  termTime: secondTermTime,
};

describe.each([
  ["kairal", kairalCalendar],
  ["lunar_calendar", secondCalendar],
])("%s", (_, calendar) => {
  test("tells the days that almanacs and histories tell", () => {
    const wrong = facts.filter((fact) => {
      switch (fact.kind) {
        case "monthStart":
          return calendar.day(fact.year, fact.month, 1).date !== fact.date;
        case "leapMonth":
          return calendar.leapMonth(fact.year) !== fact.month;
        case "date": {
          const { date, cycle } = calendar.day(fact.year, fact.month, fact.day);
          return date !== fact.date || cycle !== (fact.cycle ?? cycle);
        }
        case "termDay":
          return calendar.termDay(yearOf(fact.date), fact.term) !== fact.date;
        case "termTime": {
          const time = calendar.termTime(yearOf(fact.time), fact.term);
          // minuteOf knows nothing of the date, so the days must be compared apart, or 16:27 of
          // the wrong day would pass.
          const isSameDay = time.slice(0, 10) === fact.time.slice(0, 10);
          return !isSameDay || Math.abs(minuteOf(time) - minuteOf(fact.time)) > 1;
        }
        default:
          return true;
      }
    });
    expect(wrong).toEqual([]);
  });
});

test("both engines agree on the lunar date and the four pillars, for hours of every day from 1900 to 2100", () => {
  // Schools differ on the day pillar from 23:00 on, so this provider has to follow the same one as
  // lunar.getEightChar() below.
  const provider = new kairal.LunarSect2EightCharProvider();
  // Collected and compared once at the end: the loop goes through 73,414 days with three hours
  // each, and a failure shows the moments that differ.
  const differences: string[] = [];
  let date = second.Solar.fromYmd(1900, 1, 1);
  for (let i = 0; date.year <= 2100; date = date.nextDay(1), i++) {
    // The hours in between move on from day to day, so that all of them meet the edges of months and years.
    for (const hour of [0, 1 + (i % 22), 23]) {
      const { year, month, day } = date;
      const minute = i % 60;
      const lunarHour = kairal.SolarTime.fromYmdHms(year, month, day, hour, minute, 0).getLunarHour();
      const lunar = second.Solar.fromYmdHms(year, month, day, hour, minute, 0).getLunar();
      const one = `${lunarHour.year}-${lunarHour.month}-${lunarHour.day} ${provider.getEightChar(lunarHour)}`;
      const other = `${lunar.year}-${lunar.month}-${lunar.day} ${lunar.getEightChar()}`;
      if (one !== other) differences.push(`${date} ${hour}:${minute} ${one} / ${other}`);
    }
  }
  expect(differences).toEqual([]);
}, 30_000);

test("a date is made of whole numbers only", () => {
  type Parts = [year: number, month: number, day: number, hour: number, minute: number, second: number];
  const whole: Parts = [2024, 1, 1, 0, 0, 0];
  const makers = [
    (parts: Parts) => new kairal.SolarTime(...parts),
    (parts: Parts) => new kairal.LunarHour(...parts),
    (parts: Parts) => second.Solar.fromYmdHms(...parts),
    (parts: Parts) => second.Lunar.fromYmdHms(...parts),
  ];
  for (const make of makers) {
    // Proves that the parts are fine as they stand; otherwise a maker that refuses everything
    // would pass.
    expect(() => make(whole)).not.toThrow();
    for (const i of whole.keys()) {
      // with() copies, so each case spoils one part and leaves whole intact for the next.
      for (const part of [1.5, Number.NaN]) expect(() => make(whole.with(i, part) as Parts)).toThrow(RangeError);
    }
  }
});
