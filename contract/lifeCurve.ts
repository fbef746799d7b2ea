import { ArchiveId } from "#contract/archive.ts";
import { exactInteger, exactListOf, exactText } from "#contract/strict.ts";
import { z } from "#contract/zod.ts";

/** A record; with `head` 1 only who it is, before there is a curve. */
export const KxianRequest = z.object({ archiveId: ArchiveId, head: z.literal("1").optional() });

/** A year of the curve. */
export const ScoreDetail = z.object({
  year: z.int(),
  age: z.int(),
  open: z.number(),
  close: z.number(),
  high: z.number(),
  low: z.number(),
  /** The same as `close`. */
  score: z.number(),
  /** Why the year stands where it does. */
  reason: exactText,
});
export type ScoreDetail = Readonly<z.infer<typeof ScoreDetail>>;

/** What "/member/archive/kxian" answers, in the reader's script. */
export const KxianData = z.object({
  shengXiao: exactText,
  name: exactText,
  /** 0 male, 1 female. */
  gender: exactInteger(),
  /** 农历：2001年四月廿八 巳时 */
  birthday: exactText,
  /** The stems of the pillars that are known, year to hour; the branches likewise. */
  tiangan: exactText,
  dizhi: exactText,
  zongHe: exactText,
  shiYe: exactText,
  caiYun: exactText,
  qingGan: exactText,
  socreList: exactListOf(ScoreDetail),
});
export type KxianData = Readonly<z.infer<typeof KxianData>>;
