import { Hono } from "hono";
import {
  ANNUAL_REPORT,
  type AnnualReportEntryModel,
  CatalogRequest,
  type ReportCatalogModel,
} from "#contract/reports.ts";
import { ok, refuse } from "../answer.ts";
import { input } from "../input.ts";
import { linksStayHere, originOf } from "../proxy.ts";
import { findDefaultRecord, findRecord, noRecord } from "../records/recordStore.ts";
import type { Env } from "../Services.ts";
import { inScript } from "../script/toTraditional.ts";
import { reportKinds } from "./kinds.ts";
import { wordOf } from "./links.ts";

/** Where the app finds the reports on a record. */
export const reports = new Hono<Env>()
  .get("/member/reports", input(CatalogRequest), async (c) => {
    const { archiveId } = c.var.input;
    const asking = c.var.asking === undefined ? undefined : { ...c.var, member: c.var.asking };
    const found = asking && (await (archiveId ? findRecord(asking, archiveId) : findDefaultRecord(asking)));
    if (asking && archiveId && !found) return refuse(c, noRecord);
    const query = found && new URLSearchParams({ archiveId: await wordOf(c.var, found.id) });
    return ok<ReportCatalogModel[]>(
      c,
      reportKinds.map(({ id, path, name, motto }) => {
        const title = inScript(c.var.script, name(c.var.now()));
        return {
          id,
          name: title,
          shareEnabled: true,
          shareTitle: title,
          shareDescription: inScript(c.var.script, motto(c.var.now())),
          shareIconUrl: `${originOf(c)}/assets/images/reports/${path}.svg`,
          shareNote: linksStayHere(c) ? inScript(c.var.script, "它只能在本机打开，其他设备无法查看") : "",
          imageUrl: `assets/images/reports/${path}.png`,
          h5Url: query ? `${originOf(c)}/report/${path}?${query}` : "",
          archiveId: String(found?.id ?? ""),
        };
      }),
    );
  })
  .get("/member/reports/entry-config", (c) =>
    ok<AnnualReportEntryModel>(c, {
      visible: true,
      jumpType: 1,
      jumpUrl: `/reports/view?reportId=${ANNUAL_REPORT}`,
    }),
  );
