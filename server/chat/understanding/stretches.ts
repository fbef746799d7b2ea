import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { type AskedTime, DAYS_AHEAD } from "../../readings/moments.ts";
import { FEASTS } from "./feasts.ts";

type Span = readonly [from: number, to: number];

/** What is left of a stretch of days in the year that is named, else of the next one. */
export function leftOf(
  spanIn: (year: number) => Span,
  ofYear: number | undefined,
  today: number,
): AskedTime | undefined {
  const [present] = fromDayNumber(today);
  const years = ofYear && ofYear > present ? [ofYear] : [present - 1, present, present + 1];
  const [from, to] = years.map(spanIn).find(([, last]) => last >= today) ?? [];
  if (!from || !to) return undefined;
  return from === to ? { unit: "day", day: to } : { unit: "days", from: Math.max(from, today), to };
}

/** The days of a feast, counted from its own: on which people are off, or visit graves. */
const DAYS_OF: Readonly<Record<string, Span>> = {
  春节: [0, 6],
  国庆: [0, 6],
  五一: [0, 4],
  元旦: [0, 2],
  清明: [-10, 8],
};

const AROUND: Readonly<Record<string, (days: Span) => Span>> = {
  前: ([first]) => [first - 2 * DAYS_AHEAD, first - 1],
  后: ([, last]) => [last + 1, last + DAYS_AHEAD],
  前后: ([first, last]) => [first - 7, last + 7],
};

/** 春节前, 五一前后 and 国庆期间 */
export function aroundFeast(name: string, where: string, ofYear: number | undefined, today: number) {
  const dayIn = FEASTS[name];
  const days = DAYS_OF[name] ?? [0, 0];
  const [from, to] = AROUND[where]?.(days) ?? days;
  return dayIn && leftOf((year) => [dayIn(year) + from, dayIn(year) + to], ofYear, today);
}

/** The day of a month of a year, or of the next. */
export const firstOf = (year: number, month: number): number =>
  toDayNumber(year + Math.floor((month - 1) / 12), ((month - 1) % 12) + 1, 1);

/** The first and the last month. Winter ends in the next year. */
const PARTS_OF_YEAR = [
  [/上半年/, 1, 6],
  [/下半年/, 7, 12],
  [/年初(?![一二三四五六七八九十几])/, 1, 3],
  [/年[底末]/, 11, 12],
  [/春[天季]|开春/, 3, 5],
  [/夏[天季]/, 6, 8],
  [/秋[天季]/, 9, 11],
  [/冬[天季]/, 12, 14],
  [/寒假/, 1, 2],
  [/暑假/, 7, 8],
] as const;

/** 年前, but not 三年前 */
const NOT_COUNTED = "(?<![\\d一二两三四五六七八九十几多半今明去后每])";
export const BEFORE_NEW_YEAR = new RegExp(`${NOT_COUNTED}年前`);
/** 过年, 年前 and 过完年, which stands as 今年年后 */
const AROUND_NEW_YEAR = new RegExp(`(?:过|${NOT_COUNTED})年[以之]?(前后|[前后])|过年`);

/** 下半年, 秋天, 年前 */
export function partOfYear(question: string, ofYear: number | undefined, today: number): AskedTime | undefined {
  const newYear = AROUND_NEW_YEAR.exec(question);
  if (newYear) return aroundFeast("春节", newYear[1] ?? "", ofYear, today);
  const [, from, to] = PARTS_OF_YEAR.find(([name]) => name.test(question)) ?? [];
  return from && leftOf((year) => [firstOf(year, from), firstOf(year, to + 1) - 1], ofYear, today);
}
