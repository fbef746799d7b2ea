import { BirthFields } from "#contract/birthOf.ts";
import { MomentRequest } from "#contract/moment.ts";
import { paging } from "#contract/paging.ts";
import * as tolerant from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

const flag = tolerant.code(0, 1);

/** 年记, 月记, 日记, 时记, 分记, 命法. */
const panStyle = tolerant.code(0, 1, 2, 3, 4, 5);
/** 统宗, 金镜, 淘金歌, 太乙局. */
const algorithm = tolerant.code(0, 1, 2, 3);

/** A moment to keep, and how it is charted. */
export const TaiyiStartRequest = MomentRequest.extend({
  panStyle,
  algorithm,
  gender: flag,
  ziShiWeiMing: flag,
});
export type TaiyiStartRequest = z.infer<typeof TaiyiStartRequest>;

export const TaiyiListRequest = z.object(paging(15));

/** One stored moment with its method, and what its owner wrote. */
export const TaiyiRecord = BirthFields.extend({
  id: tolerant.text,
  /** As the picker wrote it. */
  time: tolerant.text,
  /** 1 when the sun over the place counts, not the clock. */
  zhenTaiYangShi: flag.catch(0),
  panStyle: panStyle.catch(3),
  algorithm: algorithm.catch(1),
  gender: flag.catch(0),
  ziShiWeiMing: flag.catch(0),
  /** What is asked about. */
  shiXiang: tolerant.text,
  note: tolerant.text,
});
export type TaiyiRecord = Readonly<z.infer<typeof TaiyiRecord>>;

const ownText = z.string().max(500, "最多500字");

/** Each is kept for itself. */
export const TaiyiTextRequest = z.object({ shiXiang: ownText, note: ownText }).partial();
export type TaiyiTextRequest = z.infer<typeof TaiyiTextRequest>;

/** A method in the address of a page. What is no code counts as missing. */
export const TaiyiChoice = z.object({
  panStyle: panStyle.optional().catch(undefined),
  algorithm: algorithm.optional().catch(undefined),
  gender: flag.optional().catch(undefined),
});

/** By which method, and how many hours later, a stored moment is read. */
export const TaiyiReadingRequest = z.object({
  panStyle,
  algorithm,
  gender: flag,
  offsetHour: tolerant.integer.pipe(z.int().min(-100_000).max(100_000)),
});
export type TaiyiReadingRequest = z.infer<typeof TaiyiReadingRequest>;

/** What there is to say of a chart, as HTML. */
export const TaiyiReading = z.object({
  /** 基础盘局, 太乙秘书, 卦法推演, 运数解析, 行限推论. */
  sections: tolerant.texts,
  /** By the name of the palace. */
  palaces: z.record(z.string(), tolerant.text).catch({}),
});
export type TaiyiReading = Readonly<z.infer<typeof TaiyiReading>>;
