/*
 * Turns one day number into entries for five calendars. The number becomes a solar date, that
 * gives the lunar date, and the Buddhist and Taoist dates are both made from this same lunar one,
 * so the three share month and day and differ in the year. Marks that hold for the day become
 * remarks. The short label for a calendar cell takes the same path from number to lunar date.
 */
import { lunarDayName, lunarMonthName } from "#engines/bazi/index.ts";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { dateText } from "#engines/localTime/index.ts";
import { Foto, type Lunar, Solar, Tao } from "#engines/lunar_calendar/index.ts";

/** A day as one calendar has it. */
export interface CalendarEntry {
  readonly calendar: "solar" | "lunar" | "foto" | "tao" | "ganZhi";
  readonly title: string;
  readonly date: string;
  /** What is special about the day. */
  readonly remarks: readonly string[];
  /**
   * Filled for the Taoist calendar alone; solar and lunar festivals go into the remarks.
   */
  readonly festivals: readonly string[];
}

/**
 * Looked up by month less one. A leap month is negative, so -6 gives 闰 and the numeral at index 5,
 * 六.
 */
const NUMERALS = "一 二 三 四 五 六 七 八 九 十 十一 十二".split(" ");

/** 闰六月初一, with the number of the month. */
const numberedDate = ({ month, day }: Lunar) =>
  `${month < 0 ? "闰" : ""}${NUMERALS[Math.abs(month) - 1]}月${lunarDayName(day)}`;

/**
 * Keeps the names whose test is true, in the order given; an empty array vanishes in flatMap.
 */
const namesOf = (marks: readonly (readonly [isSo: boolean, name: string])[]) =>
  marks.flatMap(([isSo, name]) => (isSo ? name : []));

/** A day in the five calendars. Its pillars are those of midnight. */
export function calendarsOf(dayNumber: number): readonly CalendarEntry[] {
  const solar = Solar.fromYmd(...fromDayNumber(dayNumber));
  const lunar = solar.getLunar();
  const foto = Foto.fromLunar(lunar);
  const tao = Tao.fromLunar(lunar);
  const { year, month, day } = lunar;
  // Year, month and day in this order, because the last entry adds 年, 月 or 日 by position: 乙巳年 癸未月
  // 乙未日.
  const pillars = [lunar.getYearInGanZhiExact(), lunar.getMonthInGanZhiExact(), lunar.getDayInGanZhiExact()];
  return [
    {
      calendar: "solar",
      title: "公历",
      date: dateText(dayNumber),
      remarks: solar.getFestivals(),
      festivals: [],
    },
    {
      calendar: "lunar",
      title: "农历",
      date: `${year}年${lunarMonthName(month)}${lunarDayName(day)}`,
      remarks: lunar.getFestivals(),
      festivals: [],
    },
    {
      calendar: "foto",
      title: "佛历",
      date: `${foto.getYear()}年${numberedDate(lunar)}`,
      remarks: namesOf([
        [foto.isMonthZhai(), "月斋"],
        [foto.isDayZhaiTen(), "十斋日"],
        [foto.isDayZhaiSix(), "六斋日"],
        [foto.isDayZhaiShuoWang(), "朔望斋"],
        [foto.isDayZhaiGuanYin(), "观音斋"],
        [foto.isDayYangGong(), "杨公忌"],
      ]),
      festivals: [],
    },
    {
      calendar: "tao",
      title: "道历",
      date: `${tao.getYear()}年${numberedDate(lunar)}`,
      remarks: namesOf([
        [tao.isDaySanHui(), "三会日"],
        [tao.isDaySanYuan(), "三元日"],
        [tao.isDayBaJie(), "八节日"],
        [tao.isDayWuLa(), "五腊日"],
        [tao.isDayBaHui(), "八会日"],
        [tao.isDayWu(), "戊日"],
        [tao.isDayTianShe(), "天赦日"],
      ]),
      festivals: tao.getFestivals().map(({ name }) => name),
    },
    {
      calendar: "ganZhi",
      title: "干支历",
      date: pillars.map((pillar, place) => pillar + "年月日".charAt(place)).join(" "),
      remarks: [],
      festivals: [],
    },
  ];
}

/** What stands under a day of the perpetual calendar: its lunar day, or the name of the month that begins. */
export function lunarLabel(dayNumber: number): string {
  // The month keeps its sign here, so the first day of a leap sixth month reads 闰六月.
  const { month, day } = Solar.fromYmd(...fromDayNumber(dayNumber)).getLunar();
  return day === 1 ? lunarMonthName(month) : lunarDayName(day);
}
