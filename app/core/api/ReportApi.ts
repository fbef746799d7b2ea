import { dioClient } from "#app/core/http/DioClient.ts";
import { AnnualReportEntryModel, ReportCatalogModel } from "#contract/reports.ts";
import { z } from "#contract/zod.ts";

export const ReportApi = {
  /** The reports on a record; without one on the member's own birth. */
  catalog: (archiveId = "") =>
    dioClient.request(false, "/member/reports", {
      data: { archiveId: archiveId || undefined },
      reads: true,
      answer: z.array(ReportCatalogModel),
    }),

  /** The banner of the annual report. */
  entryConfig: () =>
    dioClient.request(false, "/member/reports/entry-config", { reads: true, answer: AnnualReportEntryModel }),
};
