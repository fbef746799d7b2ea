import { ArchiveId } from "#contract/archive.ts";
import { exactText } from "#contract/strict.ts";
import { z } from "#contract/zod.ts";

/** For the reports on a record; without one on the member's own birth, else the newest. */
export const CatalogRequest = z.object({ archiveId: ArchiveId.optional() });

/** The report on the running year, which the discover tab leads to. */
export const ANNUAL_REPORT = "report1";

/** A report as the catalogue has it. */
export const ReportCatalogModel = z.object({
  id: exactText,
  name: exactText,
  shareEnabled: z.boolean().catch(false),
  shareTitle: exactText,
  shareDescription: exactText,
  shareIconUrl: exactText,
  /** Why friends may not be able to open its link. */
  shareNote: exactText,
  imageUrl: exactText,
  /** Opens the report for whoever has it. Empty where there is no record to tell of. */
  h5Url: exactText,
  /** The record that it tells of. */
  archiveId: exactText,
});
export type ReportCatalogModel = z.infer<typeof ReportCatalogModel>;

/** The banner that leads to the annual report. */
export const AnnualReportEntryModel = z.object({
  visible: z.boolean().catch(false),
  /** 1 a page of the app, 2 a web address. */
  jumpType: z.coerce.number().optional().catch(undefined),
  jumpUrl: exactText,
});
export type AnnualReportEntryModel = z.infer<typeof AnnualReportEntryModel>;
