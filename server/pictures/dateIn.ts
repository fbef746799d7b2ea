import { lunarDayName, lunarMonthName, readBirthTime } from "#engines/bazi/index.ts";
import { twoDigits } from "#engines/civilCalendar/index.ts";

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
const SOLAR = /(\d{4})[-/.年](0?[1-9]|1[0-2])[-/.月](0?[1-9]|[12]\d|3[01])(?=\D|$|\d{1,2}[:时点])/;
const LUNAR = new RegExp(
  `([\\d〇○零${NUMBERS}]{4})[-/.年](?:[农阴旧]历)?(闰?(?:[正冬腊]|十?[${NUMBERS}])月)-?(初[${NUMBERS}]|[二廿]?十?[${NUMBERS}]|三十)`,
);
/** What may stand before the date of a birth. Charts also tell when terms begin and luck changes. */
const LABEL = /^(.?[公阳新国西农阴旧].{0,2}|.*生日.?|.*出生.{0,3}|生辰.?|北京时间.?|)$/;

/** 一九九〇 */
const digits = (year: string) =>
  year.replace(/[○零]/g, "〇").replace(/\D/g, (digit) => String("〇一二三四五六七八九".indexOf(digit)));

/** The birth that a text in simplified characters tells of; "impossible" when there never was such a day. */
export function dateIn(text: string): FoundDate | "impossible" | undefined {
  const solar = SOLAR.exec(text);
  const found = solar ?? LUNAR.exec(text);
  const [whole = "", year = "", month = "", day = ""] = found ?? [];
  const label = text.slice(0, found?.index);
  if (!found || !LABEL.test(label)) return undefined;
  const calendarType = !solar || /[农阴旧]/.test(label) ? 1 : 0;
  const date = plainDate(`${digits(year)}-${month}-${day}`, calendarType);
  return date ? { date, calendarType, clock: clockIn(text.slice(found.index + whole.length)) } : "impossible";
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

const CLOCK = /(凌晨|中午|下午|傍晚|晚上?|[半深]?夜里?)?(\d{1,2})(?::(?=\d\d)|[时点])(\d{2}|半|一刻|三刻|)/;
const PARTS: Readonly<Record<string, string>> = { "": "00", 一刻: "15", 半: "30", 三刻: "45" };

/** 14:20, 14时20分, 下午2点半, or the middle of a double hour: 未时. */
export function clockIn(text: string): string | undefined {
  const [whole, part = "", told = "", minutes = ""] = CLOCK.exec(text) ?? [];
  const hour = hourOf(part, Number(told));
  const minute = PARTS[minutes] ?? minutes;
  if (whole) return hour !== undefined && hour < 24 && Number(minute) < 60 ? `${twoDigits(hour)}:${minute}` : undefined;
  const [, branch] = /([子丑寅卯辰巳已己午未申酉戌戊亥])时/.exec(text) ?? [];
  if (!branch) return undefined;
  const place = "子丑寅卯辰巳午未申酉戌亥".indexOf(branch.replace(/[已己]/, "巳").replace("戊", "戌"));
  return `${twoDigits(place * 2)}:00`;
}

/** 晚上9点 is 21. To which day 晚上12点 belongs nobody can tell. */
function hourOf(part: string, hour: number): number | undefined {
  if (!part || hour > 12) return hour;
  if (part === "凌晨") return hour % 12;
  if (/[晚夜]/.test(part) && part !== "傍晚") return hour > 4 && hour < 12 ? hour + 12 : undefined;
  return part === "中午" && hour > 4 ? hour : (hour % 12) + 12;
}
