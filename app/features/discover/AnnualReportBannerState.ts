import { makeAutoObservable } from "mobx";
import { ReportApi } from "#app/core/api/ReportApi.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { platform } from "#app/platform/platform.ts";
import type { AnnualReportEntryModel } from "#contract/reports.ts";
import { openTool } from "./openTool.ts";

const DISMISSED = "annual_report_report1_entry_dismissed";

/** Whether there is something to open: a page of the app (1) or a web address (2). */
function canShow({ visible, jumpType, jumpUrl }: AnnualReportEntryModel): boolean {
  if (!visible) return false;
  return jumpType === 1 ? /^\/(?!\/)/.test(jumpUrl) : jumpType === 2 && /^https?:\/\/[^/]/.test(jumpUrl);
}

/** The way to the report on the running year, as the server names it. */
export class AnnualReportBannerState {
  entry: AnnualReportEntryModel | undefined;

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
    void this.load();
  }

  open(archiveId: string) {
    if (!this.entry) return;
    const { jumpType = 0, jumpUrl } = this.entry;
    if (jumpType === 1) void locator.get(Navigator).push(jumpUrl, { parameters: { archiveId } });
    else openTool({ title: "", iconUrl: "", dartIconUrl: "", jumpType, jumpUrl }, archiveId);
  }

  /** It does not come back on this device. */
  readonly dismiss = () => {
    this.entry = undefined;
    void platform.preferences.setTruth(DISMISSED, true);
  };

  private async load() {
    if (await platform.preferences.truth(DISMISSED)) return;
    const { data } = await ReportApi.entryConfig();
    if (data && canShow(data)) this.entry = data;
  }
}
