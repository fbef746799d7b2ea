/*
 * Measures both engines, and for the plain lunar date also the platform's own calendar, on like
 * tasks: converting days, finding pillars, filling a month page and computing solar terms. The
 * first two tasks cycle through a list of days made beforehand. The last asks for a new year on
 * each run, so that terms kept from earlier runs cannot help.
 */
import { bench, describe } from "vitest";
import * as kairal from "./kairal/index.ts";
import * as second from "./lunar_calendar/index.ts";

// Run it with `npx vitest bench --run --project node engines`.

const platform = new Intl.DateTimeFormat("zh-u-ca-chinese", { timeZone: "UTC" });

/** The days of 2020 to 2029, over and over. */
function eachDay(convert: (solar: second.Solar, milliseconds: number) => void): () => void {
  const first = second.Solar.fromYmd(2020, 1, 1);
  // Ten years with the leap days of 2020, 2024 and 2028 make 3653. They are built here, outside
  // the measured function.
  const days = Array.from({ length: 3653 }, (_, i) => first.nextDay(i));
  let next = 0;
  return () => {
    const solar = days[next] as second.Solar;
    // Day 2440588 is 1970-01-01, so 2020-01-01 with 2458850 gives 18262 days, and the result is
    // midnight in UTC, the zone of the formatter.
    convert(solar, (solar.dayNumber - 2440588) * 86_400_000);
    next = (next + 1) % days.length;
  };
}

describe("solar to lunar", () => {
  const convertKairal = eachDay(({ year, month, day }) => kairal.SolarDay.fromYmd(year, month, day).getLunarDay());
  const convertSecond = eachDay(({ year, month, day }) => second.Solar.fromYmd(year, month, day).getLunar());
  const convertPlatform = eachDay((_, milliseconds) => platform.formatToParts(milliseconds));
  bench("kairal", convertKairal);
  bench("lunar_calendar", convertSecond);
  bench("the platform's Intl calendar", convertPlatform);
});

describe("four pillars of a moment", () => {
  const provider = new kairal.LunarSect2EightCharProvider();
  const convertKairal = eachDay(({ year, month, day }) =>
    provider.getEightChar(kairal.SolarTime.fromYmdHms(year, month, day, 9, 30, 0).getLunarHour()).getName(),
  );
  const convertSecond = eachDay(({ year, month, day }) =>
    second.Solar.fromYmdHms(year, month, day, 9, 30, 0).getLunar().getEightChar().toString(),
  );
  bench("kairal", convertKairal);
  bench("lunar_calendar", convertSecond);
});

describe("a month grid of 42 days with pillars, festivals, 宜 and 忌", () => {
  bench("kairal", () => {
    // A Monday; six weeks from it end on Sunday 10 March and take in the lunar new year's day, 10
    // February.
    const first = kairal.SolarDay.fromYmd(2024, 1, 29);
    for (let i = 0; i < 42; i++) {
      const day = first.next(i);
      const lunarDay = day.getLunarDay();
      lunarDay.getName();
      day.getFestival();
      lunarDay.getFestival();
      lunarDay.getSixtyCycleDay().getName();
      lunarDay.getRecommends();
      lunarDay.getAvoids();
    }
  });
  bench("lunar_calendar", () => {
    const first = second.Solar.fromYmd(2024, 1, 29);
    for (let i = 0; i < 42; i++) {
      const solar = first.nextDay(i);
      const lunar = solar.getLunar();
      lunar.getDayInChinese();
      solar.getFestivals();
      lunar.getFestivals();
      lunar.getYearInGanZhiExact();
      lunar.getMonthInGanZhiExact();
      lunar.getDayInGanZhi();
      lunar.getDayYi();
      lunar.getDayJi();
    }
  });
});

describe("the terms of a year that was not asked for before", () => {
  const unknownYears = () => {
    // Each bench gets its own counter, which begins with 101.
    let year = 100;
    return () => ++year;
  };
  const nextForKairal = unknownYears();
  const nextForSecond = unknownYears();
  // With time 0 the number of runs alone ends the bench, so the years climb to about 3110 and no
  // further.
  const once = { iterations: 3000, time: 0, warmupTime: 0, warmupIterations: 10 };
  bench(
    "kairal",
    () => {
      const first = kairal.SolarTerm.fromIndex(nextForKairal(), 0);
      for (let i = 0; i < 24; i++) first.next(i).getJulianDay();
    },
    once,
  );
  bench(
    "lunar_calendar, with the seven terms around the year",
    () => {
      second.LunarYear.fromYear(nextForSecond()).terms.length;
    },
    once,
  );
});
