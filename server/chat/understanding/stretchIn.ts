import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { type AskedTime, DAYS_AHEAD, dayAt } from "../../readings/moments.ts";
import { FEASTS } from "./feasts.ts";

type Span = readonly [from: number, to: number];

/** 年前 and 过完年 count from the Spring Festival, 三年前 does not. */
const NEW_YEAR = [
  [/过[完了咗]年(?:以?后)?|开年(?:以?后)?|(?<![\d一二两三四五六七八九十几多半今明去后每])年后/g, "春节后"],
  [/(?:过|(?<![\d一二两三四五六七八九十几多半今明去后每]))年前/g, "春节前"],
  [/过年/g, "春节"],
] as const;

/** The days of a feast, counted from its own: on which people are off, or visit graves. */
const DAYS_OF: Readonly<Record<string, Span>> = {
  春节: [0, 6],
  国庆: [0, 6],
  五一: [0, 4],
  元旦: [0, 2],
  清明: [-10, 8],
};

/** 国庆哪天 means one of its days. */
const AROUND: Readonly<Record<string, (days: Span) => Span>> = {
  前: ([first]) => [first - 2 * DAYS_AHEAD, first - 1],
  后: ([, last]) => [last + 1, last + DAYS_AHEAD],
  前后: ([first, last]) => [first - 7, last + 7],
  "": (days) => days,
};
const AROUND_FEAST = new RegExp(`(${Object.keys(FEASTS).join("|")})节?(?:放?假期?|长假)?[之以]?(前后|前|后)?`);

/** 春节前, 国庆期间: those of a year. */
function aroundFeast(text: string): ((year: number) => Span) | undefined {
  const [, name = "", where = ""] = AROUND_FEAST.exec(text) ?? [];
  const [dayIn, around] = [FEASTS[name], AROUND[where]];
  if (!dayIn || !around) return undefined;
  const [from, to] = around(DAYS_OF[name] ?? [0, 0]);
  return (year) => [dayIn(year) + from, dayIn(year) + to];
}

/** The first and the last month. Winter ends in the next year. */
const SEASONS = [
  [/上半年/, 1, 6],
  [/下半年/, 7, 12],
  [/年初(?![一二三四五六七八九十几])/, 1, 3],
  [/年[底末]/, 11, 12],
  [/春[天季]|开春/, 3, 5],
  [/夏[天季]/, 6, 8],
  [/暑假/, 7, 8],
  [/秋[天季]/, 9, 11],
  [/冬[天季]/, 12, 14],
] as const;

const firstOf = (year: number, month: number) =>
  toDayNumber(year + Math.floor((month - 1) / 12), ((month - 1) % 12) + 1, 1);

function inSeason(text: string): ((year: number) => Span) | undefined {
  const [, from, to] = SEASONS.find(([name]) => name.test(text)) ?? [];
  return from && ((year) => [firstOf(year, from), firstOf(year, to + 1) - 1]);
}

const PART_OF_MONTH = /月份?的?(初(?![一二三四五六七八九十几])|上旬|中旬|[底末](?:[之以]?前)?|下旬)/;

/** 3月底, or 月底 of this month or the next. 月底前 begins now. */
function inMonth(text: string, time: AskedTime | undefined, today: number): readonly Span[] {
  const [, part = ""] = PART_OF_MONTH.exec(text) ?? [];
  if (!part) return [];
  const [year, month] = time?.unit === "month" ? [time.year, time.month] : fromDayNumber(today);
  return [month, month + 1].map((each) => {
    const first = firstOf(year, each);
    if (part.endsWith("前")) return [today, firstOf(year, each + 1) - 1];
    if (/初|上/.test(part)) return [first, first + 9];
    return part === "中旬" ? [first + 10, first + 19] : [first + 20, firstOf(year, each + 1) - 1];
  });
}

/** The days that are named when one of them is to be chosen, but for those that are over: 年前, 国庆期间, 秋天, 3月底 */
export function stretchIn(written: string, time: AskedTime | undefined, now: number): AskedTime | undefined {
  const today = dayAt(now);
  const [present] = fromDayNumber(today);
  const text = NEW_YEAR.reduce((before, [found, meant]) => before.replace(found, meant), written);
  const spanIn = aroundFeast(text) ?? (time?.unit === "month" ? undefined : inSeason(text));
  const years = time?.unit === "year" && time.year > present ? [time.year] : [present - 1, present, present + 1];
  const spans = spanIn ? years.map(spanIn) : inMonth(text, time, today);
  const [from, to] = spans.find(([, last]) => last >= today) ?? [];
  return from && to ? { unit: "days", from: Math.max(from, today), to } : undefined;
}
