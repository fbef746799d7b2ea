import { BirthFields } from "#contract/birthOf.ts";
import * as tolerant from "#contract/tolerant.ts";
import type { z } from "#contract/zod.ts";

/** What a Ziwei chart reads of a record, as "/member/archive/ziwei/{id}" answers it. */
export const ZiweiArchive = BirthFields.extend({
  name: tolerant.text,
  /** 1 is female. */
  gender: tolerant.number,
});
export type ZiweiArchive = Readonly<z.infer<typeof ZiweiArchive>>;
