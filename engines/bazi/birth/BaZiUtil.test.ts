/*
 * Tests the way from a moment to its four pillars and back, the conversion between lunar and solar
 * dates, and the rules for which pillar may follow another. Calendar type 0 reads a text as a
 * solar date, 1 as a lunar one. The search for birth times is checked by a round trip: what it
 * finds for some pillars must give these pillars again and include the double hour they came from.
 * Bad input is expected to give an empty or undefined result, not an exception.
 */
import { describe, expect, test, vi } from "vitest";
import { SolarTerm } from "#engines/kairal/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { BaZiUtil } from "./BaZiUtil.ts";
import { KairalBaZiUtil } from "./KairalBaZiUtil.ts";
import { LunarDisplayUtil } from "./LunarDisplayUtil.ts";

const pillarsAt = (solar: Solar) => BaZiUtil.dateTimeToSiZhu(solar.toYmdHms(), 0);

describe("pillars of a moment", () => {
  // The first two cases lie on either side of the solar term that opens the year 甲辰, so year and
  // month pillar change within a quarter of an hour. At 23:30 the day pillar is already that of
  // the next day. 4 and 15 October 1582 follow each other directly, 癸酉 and then 甲戌. In lunar texts
  // a leap month is marked by 闰 or by a minus before its number, as in 2020--4-1.
  test.each([
    ["2024-02-04 16:20", 0, "癸卯,乙丑,戊戌,庚申"],
    ["2024-2-4 16:35", 0, "甲辰,丙寅,戊戌,庚申"],
    ["2024-02-04 23:30:00", 0, "甲辰,丙寅,己亥,甲子"],
    ["1989-01-24 14:30", 0, "戊辰,乙丑,甲申,辛未"],
    ["1582-10-04 12:00", 0, "壬午,庚戌,癸酉,戊午"],
    ["1582-10-15 12:00", 0, "壬午,庚戌,甲戌,庚午"],
    ["2020-闰四月-初一 08:05", 1, "庚子,辛巳,丙寅,壬辰"],
    ["2020年闰四月初一 08:05", 1, "庚子,辛巳,丙寅,壬辰"],
    ["2020--4-1 08:05", 1, "庚子,辛巳,丙寅,壬辰"],
    ["2020-4-1 08:05", 1, "庚子,庚辰,丙申,壬辰"],
    ["1990/3/5 14:20", 0, "庚午,戊寅,己巳,辛未"],
    ["1990.03.05T14:20", 0, "庚午,戊寅,己巳,辛未"],
    ["1990年3月5日14:20", 0, "庚午,戊寅,己巳,辛未"],
    ["1990年二月初九日 14:20", 1, "庚午,戊寅,己巳,辛未"],
    ["1990年2月9日 14:20", 1, "庚午,戊寅,己巳,辛未"],
    ["1990/二月/初九 14:20", 1, "庚午,戊寅,己巳,辛未"],
    ["1990年十一月二十五 12:00", 1, "庚午,己丑,庚辰,壬午"],
    ["1990年十二月十五 12:00", 1, "庚午,己丑,庚子,壬午"],
  ])("%s (%i)", (text, calendarType, pillars) => {
    expect(BaZiUtil.dateTimeToSiZhu(text, calendarType)).toBe(pillars);
  });

  test("a text that is no moment has none, and the log does not repeat it", () => {
    const log = vi.spyOn(console, "warn").mockReturnValue();
    const solar = [
      "2024-02-04",
      "2024/04/31 10:00",
      "2024-02-04 10",
      "2023-02-29 10:00",
      "2024-02-04 24:00",
      "0-1-1 10:00",
    ];
    // 2021 has no leap fourth month, that of 2020 has only 29 days, 初月 names no month, and the
    // last two lack a day or give a broken one.
    const lunar = [
      "2021--4-1 08:00",
      "2020-闰四月-三十 08:00",
      "2020-初月-初一 08:00",
      "2020-11 08:00",
      "2020-1-1.5 08:00",
    ];
    expect(solar.map((text) => BaZiUtil.dateTimeToSiZhu(text, 0)).join("")).toBe("");
    expect(lunar.map((text) => BaZiUtil.dateTimeToSiZhu(text, 1)).join("")).toBe("");
    // One warning for each text, six solar and five lunar.
    expect(log).toHaveBeenCalledTimes(11);
    expect(log.mock.calls.join()).not.toMatch(/20\d\d/);
    log.mockRestore();
  });

  test("the present moment in the words of the home page", () => {
    // From 23:00 on, the day pillar and the lunar date are those of 10 February, the first day of
    // the new year, while the solar date stays on the 9th.
    expect(BaZiUtil.getCurrentSizhu({ year: 2024, month: 2, day: 9, hour: 23, minute: 5, second: 59 })).toEqual({
      tianGan: "甲丙甲甲",
      diZhi: "辰寅辰子",
      ganZhiTime: "甲辰年正月初一",
      shiChen: "子 时",
      solarDate: "2024-02-09",
      solarTime: "23:05",
    });
  });
});

describe("birth times of four pillars", () => {
  test("the newest come first, with their lunar date", () => {
    // A double hour is given by its even hour, here 14:00 for 未, which runs from 13:00 to 15:00.
    const times = BaZiUtil.getTime("戊辰,乙丑,甲申,辛未");
    expect(times.slice(0, 4).map(({ solarTime }) => solarTime)).toEqual([
      "2049-01-09 14:00",
      "1989-01-24 14:00",
      "1809-01-08 14:00",
      "1749-01-22 14:00",
    ]);
    expect(times[0]?.lunarTime).toBe("二〇四八年腊月初六 未时");
  });

  // Among these, 甲丑 is not in the cycle of sixty, a 甲 year has 丙寅 and not 甲寅, and a 甲 day has 乙丑
  // and not 丁丑.
  test.each([
    "",
    "甲子,丙寅,甲子",
    "甲子,甲寅,甲子,甲子",
    "甲子,丙寅,甲子,丁丑",
    "甲丑,丙寅,甲子,甲子",
    "甲子,丙寅,甲子,",
  ])("%j has none", (pillars) => expect(BaZiUtil.getTime(pillars)).toEqual([]));

  test("every moment is found again in its double hour, also within minutes of a solar term", () => {
    // Steps of some 805.6 days reach from 1901 to 2097, the fraction moving the hour as well.
    const scattered = Array.from({ length: 90 }, (_, i) => Solar.fromJulianDay(2415400.77 + i * 805.613));
    // Odd places are the terms at which a month pillar begins. The offsets run in quarter hours
    // from 67.5 minutes before the term to 52.5 after it, so the nearest are 7.5 minutes away on
    // either side.
    const aroundTerms = Array.from({ length: 120 }, (_, i) => {
      const term = new SolarTerm(1901 + (i % 198), (2 * i + 1) % 24).getJulianDay().day;
      return Solar.fromJulianDay(term + ((i % 9) - 4.5) / 96);
    });
    for (const moment of [...scattered, ...aroundTerms]) {
      const pillars = pillarsAt(moment);
      const times = BaZiUtil.getTime(pillars).map(({ solarTime }) => solarTime);
      // Dates of four-digit years sort as text in the order of time, so this asks for the newest
      // first.
      expect(times).toEqual(times.toSorted().reverse());
      for (const time of times) expect(BaZiUtil.dateTimeToSiZhu(time, 0), time).toBe(pillars);

      // 23:00 counts as 12, the same number as 0:00 of the next day, so the hour 子 stays whole
      // across midnight.
      const doubleHour = ({ dayNumber, hour }: Solar) => dayNumber * 12 + Math.floor((hour + 1) / 2);
      const found = times.map((time) => {
        const [year = 0, month = 0, day = 0, hour = 0] = time.split(/\D/).map(Number);
        return doubleHour(Solar.fromYmdHms(year, month, day, hour, 0, 0));
      });
      // The search answers with a time that stands for the double hour, so the minutes of the
      // moment itself cannot be asked for.
      expect(found, moment.toYmdHms()).toContain(doubleHour(moment));
    }
  });
});

describe("lunar and solar dates", () => {
  test.each([
    ["2020-05-23", { year: 2020, month: "闰四月", day: "初一", monthIndex: 4, dayIndex: 1 }],
    ["2020-06-21", { year: 2020, month: "五月", day: "初一", monthIndex: 5, dayIndex: 1 }],
    ["2024-02-09", { year: 2023, month: "腊月", day: "三十", monthIndex: 12, dayIndex: 30 }],
  ])("%s and back", (solar, lunar) => {
    expect(BaZiUtil.solarToLunar(solar)).toEqual(lunar);
    expect(BaZiUtil.lunarToSolar(lunar.year, lunar.month, lunar.day)).toBe(solar);
    // The month index counts from 0 and includes a leap month: in 2020 闰四月 is 4 and 五月 is 5. The
    // day index counts from 1.
    expect(BaZiUtil.getLunarMonths(lunar.year)[lunar.monthIndex]?.name).toBe(lunar.month);
  });

  test("names are read in both scripts, with or without 月", () => {
    expect(BaZiUtil.lunarToSolar(2020, " 閏四 ", "初一")).toBe("2020-05-23");
    expect(BaZiUtil.lunarToSolar(2023, "臘月", "三十")).toBe("2024-02-09");
  });

  test("a date that does not exist has no other in its place", () => {
    const log = vi.spyOn(console, "warn").mockReturnValue();
    expect(BaZiUtil.solarToLunar("2024/02/30")).toBeUndefined();
    // These days were left out when the calendar went from 4 to 15 October 1582.
    expect(BaZiUtil.solarToLunar("1582-10-10")).toBeUndefined();
    expect(BaZiUtil.lunarToSolar(2021, "闰四月", "初一")).toBeUndefined();
    expect(BaZiUtil.lunarToSolar(2020, "闰四月", "三十")).toBeUndefined();
    expect(BaZiUtil.lunarToSolar(2020, "四月", "初")).toBeUndefined();
    log.mockRestore();
  });

  test("the days of a month", () => {
    expect(BaZiUtil.getLunarDays(30).join()).toBe(
      "初一,初二,初三,初四,初五,初六,初七,初八,初九,初十,十一,十二,十三,十四,十五," +
        "十六,十七,十八,十九,二十,廿一,廿二,廿三,廿四,廿五,廿六,廿七,廿八,廿九,三十",
    );
  });
});

describe("pillars that may follow each other", () => {
  test("a year has twelve months, a day twelve hours, and a month every day", () => {
    // Months begin with 寅, so 子 and 丑 come last and carry the stems 丙 and 丁; hours begin with 子.
    expect(BaZiUtil.getMonthZhuRule("甲").join()).toBe("丙寅,丁卯,戊辰,己巳,庚午,辛未,壬申,癸酉,甲戌,乙亥,丙子,丁丑");
    expect(BaZiUtil.getHourZhuRule("甲辰,丙寅,乙丑").join()).toBe(
      "丙子,丁丑,戊寅,己卯,庚辰,辛巳,壬午,癸未,甲申,乙酉,丙戌,丁亥",
    );
    const days = BaZiUtil.getDayZhuRule("甲辰,丙寅");
    expect(days[1]).toEqual({ gan: "乙", zhiList: ["丑", "卯", "巳", "未", "酉", "亥"] });
    // Ten stems with six branches each, since a stem goes only with every other branch.
    expect(days.flatMap(({ zhiList }) => zhiList)).toHaveLength(60);
  });

  test("nothing follows what cannot be", () => {
    // A branch is no year stem, the days need exactly a year and a month, and 甲寅 cannot be a month
    // of 甲辰.
    expect(BaZiUtil.getMonthZhuRule("子")).toEqual([]);
    expect(BaZiUtil.getDayZhuRule("甲辰")).toEqual([]);
    expect(BaZiUtil.getDayZhuRule("甲辰,丙寅,乙丑")).toEqual([]);
    expect(BaZiUtil.getHourZhuRule("甲辰,甲寅,乙丑")).toEqual([]);
  });

  test("in the years 1 to 2099 each month of each of the sixty years has had all sixty days as whole days", () => {
    // Sixty years in a row cover each year pillar once, and the steps of sixty back gather all
    // years with the same pillar. One month has only about thirty days, so it takes several such
    // years to see all sixty. This bears out that the day rule offers every day for any month.
    for (let year = 2040; year <= 2099; year++) {
      for (let month = 0; month < 12; month++) {
        const days = new Set<number>();
        for (let each = year; each >= 1; each -= 60) {
          const term = new SolarTerm(each, month * 2 + 3);
          // Adding a half makes days begin at midnight. Only days wholly inside the month count:
          // with terms at 10.3 and 40.7 these are 11 to 39.
          const first = Math.ceil(term.getJulianDay().day + 0.5);
          const end = Math.floor(term.next(2).getJulianDay().day + 0.5);
          // The remainder is off from the place in the cycle by a fixed amount at most, which does
          // not change how many different days there are.
          for (let day = first; day < end; day++) days.add(day % 60);
        }
        expect(days.size, `${year} ${month}`).toBe(60);
      }
    }
  });
});

test("what the hidden stems of a branch are to the day stem", () => {
  // 寅 hides 甲, 丙 and 戊, and the answers keep that order; 子 hides only 癸.
  expect(KairalBaZiUtil.getCangGanShiShen("乙", "寅")).toEqual(["劫财", "伤官", "正财"]);
  expect(KairalBaZiUtil.getCangGanShiShen("甲", "子")).toEqual(["正印"]);
});

test("the last hour may count as the next day", () => {
  const time = { year: 1999, month: 12, day: 31, hour: 23, minute: 15, second: 0 };
  // Only the date moves on, here over the end of the year; the hour stays 23.
  expect(LunarDisplayUtil.adjustedForZiShiWeiMing(time, true)).toEqual({ ...time, year: 2000, month: 1, day: 1 });
  expect(LunarDisplayUtil.adjustedForZiShiWeiMing(time, false)).toEqual(time);
  expect(LunarDisplayUtil.adjustedForZiShiWeiMing({ ...time, hour: 22 }, true)).toMatchObject({ day: 31 });
  expect(LunarDisplayUtil.ymd({ ...time, year: 900 })).toBe("0900-12-31");
});
