import { text } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** The pillars of a moment with its dates, as the home page shows them. */
export const SizhuModel = z.object({
  /** The four stems, year to hour; the branches likewise. */
  tianGan: text,
  diZhi: text,
  ganZhiTime: text,
  shiChen: text,
  solarDate: text,
  solarTime: text,
});
export type SizhuModel = Readonly<z.infer<typeof SizhuModel>>;
