import * as tolerant from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** 甲乙丙丁, however the four characters are kept apart. */
const characters = tolerant.text.transform((text) => text.replace(/[,，\s]/g, ""));

/** A birth that was read from a picture. */
export const ArchiveImportVo = z.object({
  name: tolerant.text,
  /** 0 male, 1 female. */
  gender: tolerant.number,
  /** As records have it: 1990-03-05 14:20, 1990-正月-初五 12:00. Without the clock where it is not known, or empty. */
  birthTime: tolerant.text,
  /** 0 solar, 1 lunar. */
  calendarType: tolerant.number,
  /** The four stems and the four branches, year to hour. */
  tianGan: characters,
  diZhi: characters,
  /** 1 when the picture has other pillars than this time. */
  pillarsDiffer: tolerant.number,
  /** Empty when the picture names no place. */
  birthAddress: tolerant.text,
  countryCode: tolerant.text,
  provCode: tolerant.text,
  cityCode: tolerant.text,
  areaCode: tolerant.text,
});
export type ArchiveImportVo = Readonly<z.infer<typeof ArchiveImportVo>>;

/** What "/member/archive/import/recognize" answers. */
export const ArchiveImport = tolerant.listOf(ArchiveImportVo);
