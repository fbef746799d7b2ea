import { ArchiveId } from "#contract/archive.ts";
import { BirthFields } from "#contract/birthOf.ts";
import * as tolerant from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** What a chart of the seven luminaries reads of a record, as "/member/archive/zhengyu/{id}" answers it. */
export const ZhengyuArchive = BirthFields.extend({
  name: tolerant.text,
  /** 1 is female. */
  gender: tolerant.number,
  /** Degrees north; missing when the place is unknown. */
  lat: z.number().optional().catch(undefined),
  birthAddress: tolerant.text,
  /** What its owner wrote beside the chart. Nobody else is told. */
  piZhu: z.string().optional().catch(undefined),
});
export type ZhengyuArchive = Readonly<z.infer<typeof ZhengyuArchive>>;

/** The longest note beside a chart. */
export const LONGEST_PI_ZHU = 500;

export const PiZhuSave = z.object({
  memberArchiveId: ArchiveId,
  piZhu: z.string().max(LONGEST_PI_ZHU, "笔记最多500字"),
});
export type PiZhuSave = z.infer<typeof PiZhuSave>;
