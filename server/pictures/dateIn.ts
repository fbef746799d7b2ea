import { lunarDayName, lunarMonthName, readBirthTime } from "#engines/bazi/index.ts";
import { clockIn } from "#engines/civilCalendar/index.ts";

/** A date of birth in a text. */
export interface FoundDate {
  /** 1990-03-05, or 1990-正月-初五. */
  readonly date: string;
  /** 0 solar, 1 lunar. */
  readonly calendarType: 0 | 1;
  /** HH:mm, when the text tells it. */
  readonly clock: string | undefined;
}

const NUMBERS = "一二三四五六七八九十";
/** The blank between day and clock may be lost: 1990-03-0514:20. */
const SOLAR = /(\d{4})[-/.年](0?[1-9]|1[0-2])[-/.月]([12]\d|3[01]|0?[1-9])(?=\D|$|\d{1,2}[:时点])/;
/** Then nobody can tell whether 1990-3-114:20 is the 1st or the 11th. */
const UNCLEAR = /[-/.年][1-9]\d?[-/.月](?=[12]\d\d:|3[01]\d:)[1-3](?:[01]\d|2[0-3]):/;
/** Small print turns 曆 into 磨 or 厝. */
const LUNAR = new RegExp(
  `([\\d〇○零${NUMBERS}]{4})[-/.年](?:[农阴旧].)?(闰?(?:[正冬腊]|十?[${NUMBERS}])月)-?(初[${NUMBERS}]|[二廿]?十?[${NUMBERS}]|三十)`,
);
/** What may stand before the date of a birth. Charts also tell when terms begin and luck changes. */
const LABEL = /^[:,、]?(.*生日.?|.*出生.{0,3}|生辰.?|北京时间.?|)(.?[公阳新国西农阴旧].{0,2}|)$/;

/** 一九九〇 */
const digits = (year: string) =>
  year.replace(/[○零]/g, "〇").replace(/\D/g, (digit) => String("〇一二三四五六七八九".indexOf(digit)));

/** 民国79年 and 19900305, as other dates are written. */
export const usualDates = (text: string): string =>
  text
    .replace(/民[国國](\d{1,3})(?=[-/.年])/g, (_, year) => String(Number(year) + 1911))
    .replace(/(?<!\d)((?:19|20)\d\d)(0[1-9]|1[0-2])([0-2]\d|3[01])(?=\D|$|\d\d?:)/g, "$1-$2-$3");

/**
 * The birth that a text in simplified characters tells of, and what the text says after the date; "impossible" when
 * there never was such a day.
 */
export function dateIn(text: string): (FoundDate & { after: string }) | "impossible" | undefined {
  const solar = SOLAR.exec(text);
  const found = solar ?? LUNAR.exec(text);
  const [whole = "", year = "", month = "", day = ""] = found ?? [];
  const label = text.slice(0, found?.index);
  if (!found || !LABEL.test(label)) return undefined;
  if (UNCLEAR.test(text)) return "impossible";
  const calendarType = !solar || /[农阴旧]/.test(label) ? 1 : 0;
  const date = plainDate(`${digits(year)}-${month}-${day}`, calendarType);
  const after = text.slice(found.index + whole.length).replace(/^[日号]/, "");
  return date ? { date, calendarType, clock: clockIn(after), after } : "impossible";
}

function plainDate(date: string, calendarType: 0 | 1): string | undefined {
  try {
    const solar = readBirthTime(`${date} 12:00`, calendarType === 1);
    if (calendarType === 0) return solar.toYmd();
    const { year, month, day } = solar.getLunar();
    return `${year}-${lunarMonthName(month)}-${lunarDayName(day)}`;
  } catch {
    return undefined;
  }
}

/** Whether two dates of either calendar mean one birth. After 23:00 some count the next day. */
export function areOneDay(...dates: readonly [FoundDate, FoundDate]): boolean {
  const [one, other] = dates.map(({ date, calendarType }) =>
    readBirthTime(`${date} 12:00`, calendarType === 1).getJulianDay(),
  ) as [number, number];
  return Math.abs(one - other) < 1.5;
}
