import { ArchiveId } from "#contract/archive.ts";
import { z } from "#contract/zod.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { type DiscoverRelationPillar, isSupportedDate, monthOf, RELATIONS } from "#engines/days/index.ts";
import { dateText } from "#engines/localTime/index.ts";

const dayIn = (text: string) => toDayNumber(Number(text.slice(0, 4)), Number(text.slice(5, 7)), Number(text.slice(8)));

/** A date of the calendar as its day number. */
const date = z
  .string("日期有误")
  .refine((text) => dateText(dayIn(text)) === text && isSupportedDate(dayIn(text)), "日期有误")
  .transform(dayIn);

/** 2025-03, as the months since the year 1. */
const month = z
  .string("日期有误")
  .transform((text) => `${text}-01`)
  .pipe(date)
  .transform(monthOf);

/** A day for a record: the present one, and the member's own, when none is named. */
export const DayFortuneRequest = z.object({ archiveId: ArchiveId.default(""), date: date.optional() });

/** The code of a place as records keep it, of whatever level. */
export const WeatherRequest = z.object({ cityCode: z.string("地点有误").regex(/^\d{1,12}$/, "地点有误"), date });

export const DateKeywordsRequest = z.object({ archiveId: ArchiveId, date });

/** 1 for what suits a day, 0 for what does not. The words stand beside it. */
export const KeywordDatesRequest = z.object({
  archiveId: ArchiveId,
  month,
  yiji: z.literal(["0", "1"], "宜忌有误").transform((flag) => (flag === "1" ? "yi" : "ji")),
});

const PILLARS: readonly DiscoverRelationPillar[] = ["year", "month", "day"];

const relations = (names: readonly string[]) =>
  z
    .array(z.int().min(1).max(names.length), "干支关系有误")
    .max(names.length, "干支关系有误")
    .default([])
    .transform((codes) => codes.map((code) => names[code - 1] as string));

/** Relations and pillars go by their places, from 1 on. */
export const GanZhiRelationDatesRequest = z
  .object({
    archiveId: z.int().transform(String).or(ArchiveId),
    month,
    pillar: z
      .int("干支关系有误")
      .min(1)
      .max(PILLARS.length)
      .transform((code) => PILLARS[code - 1] as DiscoverRelationPillar),
    ganZhiRelations: relations(RELATIONS.ganZhi),
    tianGanRelations: relations(RELATIONS.tianGan),
    diZhiRelations: relations(RELATIONS.diZhi),
  })
  .transform(({ ganZhiRelations, tianGanRelations, diZhiRelations, ...request }) => ({
    ...request,
    relations: [...ganZhiRelations, ...tianGanRelations, ...diZhiRelations],
  }));

/** 2026-06-19 12:00:00 */
export const HourFolkloreRequest = z.object({
  time: z
    .string("时间有误")
    .regex(/^\d{4}-\d\d-\d\d ([01]\d|2[0-3]):/, "时间有误")
    .transform((text) => Number(text.slice(11, 13))),
});
