import { SaveKey } from "#contract/archive.ts";
import { paging } from "#contract/paging.ts";
import { storedObject } from "#contract/settings/storedObject.ts";
import * as tolerant from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";
import { hexagramCode } from "#engines/liuyao/index.ts";

/** How a hexagram can be cast. */
export const LIUYAO_METHODS: ReadonlyMap<number, string> = new Map([
  [1, "手动"],
  [2, "时间"],
  [3, "摇卦"],
  [4, "背数"],
  [5, "数字"],
  [6, "骰子"],
]);

/** Question and note hold so many characters. */
export const LONGEST_TEXT = 500;

const hexagram = z.string().refine((name) => hexagramCode(name) !== undefined, "卦名有误");

/** A cast to keep. Times are 2024-02-10 12:00, or 2024年正月初一 12:00 where the calendar is 1, the lunar one. */
export const LiuyaoStartRequest = z.object({
  question: z.string().trim().min(1, "请输入问题").max(LONGEST_TEXT, "问题最多500字"),
  method: z.int().refine((method) => LIUYAO_METHODS.has(method), "排盘方式有误"),
  date: z.string().max(50, "起卦时间有误，请重新选择"),
  calendarType: z.literal([0, 1]),
  originalHexagram: hexagram,
  changedHexagram: hexagram,
  key: SaveKey,
});
export type LiuyaoStartRequest = z.infer<typeof LiuyaoStartRequest>;

export const LiuyaoNoteRequest = z.object({ note: z.string().max(LONGEST_TEXT, "笔记最多500字") });

export const LiuyaoListRequest = z.object(paging(15));

/** Of the year, the month, the day and the hour. */
const four = z
  .array(z.unknown())
  .catch([])
  .transform((values) => [0, 1, 2, 3].map((place) => String(values[place] ?? "")))
  .readonly();

/** One stored cast with everything that its page shows. The readings are HTML. */
export const LiuyaoDetailModel = z.object({
  solarTime: tolerant.text,
  lunarTime: tolerant.text,
  /** The solar terms before and after: 立春 02-04 16:27 ～ 雨水 02-19 12:13. */
  solarTermRange: tolerant.text,
  tianGan: four,
  diZhi: four,
  xunKong: four,
  originalHexagram: tolerant.text,
  changedHexagram: tolerant.text,
  note: tolerant.text,
  question: tolerant.text,
  yaoCi: tolerant.text,
  tianJiTu: tolerant.text,
  gaoDaoYiDuan: tolerant.text,
  jingShiYiZhuan: tolerant.text,
  jiaoShiYiLin: tolerant.text,
});
export type LiuyaoDetailModel = Readonly<z.infer<typeof LiuyaoDetailModel>>;

/** A row of the list of casts. */
export const LiuyaoRecordItem = z.object({
  id: tolerant.text,
  date: tolerant.text,
  calendarType: tolerant.number,
  method: tolerant.number,
  question: tolerant.text,
  originalHexagram: tolerant.text,
  changedHexagram: tolerant.text,
});
export type LiuyaoRecordItem = Readonly<z.infer<typeof LiuyaoRecordItem>>;

/** What an explanation of the type "liuyao" is asked for, as JSON: a word of a line, and what stands beside it there. */
export const LiuyaoTerm = z.preprocess(
  storedObject,
  z
    .object({ kind: z.enum(["spirit", "relative"]), spirit: tolerant.text, relative: tolerant.text })
    .catch({ kind: "relative", spirit: "", relative: "" }),
);
export type LiuyaoTerm = z.infer<typeof LiuyaoTerm>;
