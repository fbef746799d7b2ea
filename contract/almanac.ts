import { texts } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";

const words = texts.transform((all) => all.map((word) => word.trim()).filter(Boolean)).readonly();

/** What a day suits for a chart, and what it does not. */
export const DateKeywordYiJiVo = z.object({ yi: words, ji: words });
export type DateKeywordYiJiVo = z.infer<typeof DateKeywordYiJiVo>;

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

const LISTS = ["dates", "dateList", "list", "data", "result"];
const DATES = ["date", "day", "dateStr", "solarDate"];

/** 2025-03-05, 2025/3/5 or 20250305, whatever follows; days beyond their month count on into the next one. */
const DATE = /^\s*(\d{4})[-/]?(\d{1,2})[-/]?(\d{1,2})/;

function dayIn(value: unknown): number | undefined {
  if (isRecord(value)) return dayIn(DATES.map((key) => value[key]).find((each) => each !== undefined && each !== null));
  const [, year, month, day] = DATE.exec(String(value)) ?? [];
  return year ? toDayNumber(Number(year), Number(month), Number(day)) : undefined;
}

/** Dates as day numbers. A server may write them in several ways, alone or in a record; others are left out. */
export const DateSet = z.unknown().transform((data): ReadonlySet<number> => {
  const list = Array.isArray(data) ? data : isRecord(data) ? LISTS.map((key) => data[key]).find(Array.isArray) : [];
  return new Set((list ?? []).map(dayIn).filter((day) => day !== undefined));
});
