import { listOf, number, text, texts } from "#contract/tolerant.ts";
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

/** Who is not told everything. Without a word it is an adult. */
export const LifeStage = z.enum(["child", "over"]).optional().catch(undefined);

const fortune = {
  /** In all, for wealth, for relationships and for work: 0 to 100, as texts. */
  score: text,
  cyScore: text,
  qgScore: text,
  syScore: text,
  yunShiAnalyze: text,
};

/** What "/member/archive/todayYunShi" answers: whose day it is, and how it goes. */
export const TodayYunShiModel = z.object({
  archiveId: text,
  name: text,
  /** 0 male. */
  gender: number,
  shengXiao: text,
  /** 2001-05-20 10:30 */
  birthday: text,
  nianGan: text,
  nianZhi: text,
  yueGan: text,
  yueZhi: text,
  riGan: text,
  riZhi: text,
  stage: LifeStage,
  ...fortune,
});
export type TodayYunShiModel = z.infer<typeof TodayYunShiModel>;

/** Something about a day in a word, with its explanation as HTML. */
export const DiscoveryTagModel = z.object({ tag: text, detail: text });
export type DiscoveryTagModel = z.infer<typeof DiscoveryTagModel>;

/** What "/member/discovery/discoveryOverview" answers. */
export const DiscoveryOverviewModel = z.object({
  ...fortune,
  tags: listOf(DiscoveryTagModel)
    .transform((tags) => tags.filter(({ tag }) => tag))
    .readonly(),
});
export type DiscoveryOverviewModel = z.infer<typeof DiscoveryOverviewModel>;

/** One of the tools on the discover tab. */
export const DiscoverToolModel = z.object({
  title: text,
  iconUrl: text,
  /** For the dark theme, when it has a picture of its own. */
  dartIconUrl: text,
  /** 1 a page of the app, 2 a web page; else the address tells. */
  jumpType: number,
  jumpUrl: text,
});
export type DiscoverToolModel = z.infer<typeof DiscoverToolModel>;

/** What people called a double hour, and what they did in it. */
export const DiscoverFolkCustomTab = z.object({ name: text, title: text, content: text });
export type DiscoverFolkCustomTab = z.infer<typeof DiscoverFolkCustomTab>;
