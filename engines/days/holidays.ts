import { atFirstUse } from "#engines/atFirstUse.ts";
import { toDayNumber, twoDigits } from "#engines/civilCalendar/index.ts";
import { LegalHoliday, LunarFestival, Phenology, SolarDay, SolarFestival, SolarTerm } from "#engines/kairal/index.ts";

/** An entry of any of the lists. Its distances are seen from the day that the reader looks at. */
export interface DiscoverLegalHolidayItem {
  readonly name: string;
  readonly date: number;
  /** 2025年10月01日 */
  readonly dateText: string;
  /** 周三 */
  readonly weekdayText: string;
  /** 2025年八月初十; the year is the lunar one. */
  readonly lunarText: string;
  readonly daysFromToday: number;
}

export interface DiscoverHolidayYearGroup {
  readonly year: number;
  /** Empty in a year without a notice. */
  readonly items: readonly DiscoverLegalHolidayItem[];
}

export type DiscoverHolidayTab = "legal" | "traditional" | "modern" | "solarTerm" | "phenology" | "dogDay";

/** A name and the day that bears it. */
type Entry = readonly [name: string, day: SolarDay];

const count = (length: number, first = 0) => Array.from({ length }, (_, i) => first + i);
const isIn =
  (year: number) =>
  ([, day]: Entry) =>
    day.year === year;

/** Each holiday that a notice named, on its own date. */
const legalHolidays = atFirstUse((): readonly Entry[] => {
  const named = LegalHoliday.getAll().map(({ name, target }): [string, Entry] => [String(target), [name, target]]);
  return [...new Map(named).values()];
});

/** The years that have a notice. */
export function noticeYears(): { first: number; last: number } {
  const years = legalHolidays().map(([, day]) => day.year);
  return { first: Math.min(...years), last: Math.max(...years) };
}

const lists: Readonly<Record<Exclude<DiscoverHolidayTab, "legal">, (year: number) => readonly Entry[]>> = {
  // The festivals of a lunar year reach into the next solar one.
  traditional: (year) =>
    [year - 1, year].flatMap((lunarYear) =>
      count(13).flatMap((place): Entry[] => {
        const festival = LunarFestival.fromIndex(lunarYear, place);
        return festival ? [[festival.getName(), festival.day.getSolarDay()]] : [];
      }),
    ),
  modern: (year) =>
    count(10).flatMap((place): Entry[] => {
      const festival = SolarFestival.fromIndex(year, place);
      return festival ? [[festival.getName(), festival.day]] : [];
    }),
  // Before the calendar reform the year began earlier among the terms.
  solarTerm: (year) =>
    count(28, -2).map((place) => {
      const term = SolarTerm.fromIndex(year, place);
      return [term.getName(), term.getSolarDay()];
    }),
  phenology: (year) =>
    count(84, -6).map((place) => {
      const pentad = Phenology.fromIndex(year, place);
      return [pentad.getName(), pentad.getJulianDay().getSolarDay()];
    }),
  dogDay: (year) =>
    count(122, toDayNumber(year, 6, 1)).flatMap((dayNumber): Entry[] => {
      const day = SolarDay.fromDayNumber(dayNumber);
      const dogDay = day.getDogDay();
      return dogDay ? [[String(dogDay), day]] : [];
    }),
};

/** The entries of a tab around a day, by year. */
export function buildYearGroups(tab: DiscoverHolidayTab, today: number): DiscoverHolidayYearGroup[] {
  const { year } = SolarDay.fromDayNumber(today);
  const { first, last } = noticeYears();
  const isAnnounced = year >= first && year <= last;
  const years = tab === "legal" && (isAnnounced || year + 1 === first) ? [year, year + 1] : [year];
  return years.map((each) => {
    const entries = tab === "legal" ? legalHolidays() : lists[tab](each);
    return { year: each, items: toItems(entries.filter(isIn(each)), today) };
  });
}

/** The last holiday that has passed, and up to three that are to come. */
export function buildDetailHolidayList(today: number): DiscoverLegalHolidayItem[] {
  const { year } = SolarDay.fromDayNumber(today);
  const near = toItems(
    legalHolidays().filter(([, day]) => Math.abs(day.year - year) <= 1),
    today,
  );
  const coming = near.findIndex(({ date }) => date >= today);
  const next = coming < 0 ? near.length : coming;
  return near.slice(Math.max(next - 1, 0), next + 3);
}

/** The last entry that has passed. */
export const lastPassedItem = (groups: readonly DiscoverHolidayYearGroup[], today: number) =>
  groups.flatMap(({ items }) => items).findLast(({ date }) => date < today);

const toItems = (entries: readonly Entry[], today: number) =>
  entries.map((entry) => toItem(entry, today)).sort((a, b) => a.date - b.date);

function toItem([name, day]: Entry, today: number): DiscoverLegalHolidayItem {
  const date = day.getDayNumber();
  const lunarDay = day.getLunarDay();
  return {
    name,
    date,
    dateText: `${day.year}年${twoDigits(day.month)}月${twoDigits(day.day)}日`,
    weekdayText: WEEKDAYS[day.getWeek().index] as string,
    lunarText: `${lunarDay.year}年${lunarDay.getLunarMonth().getName()}${lunarDay.getName()}`,
    daysFromToday: date - today,
  };
}

const WEEKDAYS = "周日 周一 周二 周三 周四 周五 周六".split(" ");
