import { makeAutoObservable } from "mobx";
import { ReportApi } from "#app/core/api/ReportApi.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { platform } from "#app/platform/platform.ts";
import type { AnnualReportEntryModel } from "#contract/reports.ts";
import { minuteAt, timeOfMinute } from "#engines/bazi/index.ts";
import { openTool } from "./openTool.ts";

const DISMISSED = "annual_report_report1_entry_dismissed";
/** The year whose report was closed last. */
const YEAR = "annual_report_dismissed_year";
/** Versions that kept no year knew this report alone. */
const FIRST_YEAR = 2027;

/** Whether there is something to open: a page of the app (1) or a web address (2). */
function canShow({ visible, jumpType, jumpUrl }: AnnualReportEntryModel): boolean {
  if (!visible) return false;
  return jumpType === 1 ? /^\/(?!\/)/.test(jumpUrl) : jumpType === 2 && /^https?:\/\/[^/]/.test(jumpUrl);
}

/** The way to the report on the running year, as the server names it. */
export class AnnualReportBannerState {
  entry: AnnualReportEntryModel | undefined;
  readonly year = timeOfMinute(minuteAt(platform.clock.now())).year;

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

  /** It does not come back on this device before the next year. */
  readonly dismiss = () => {
    this.entry = undefined;
    void platform.preferences.setTruth(DISMISSED, true);
    void platform.preferences.setInteger(YEAR, this.year);
  };

  private async load() {
    const { preferences } = platform;
    if ((await preferences.truth(DISMISSED)) && ((await preferences.integer(YEAR)) ?? FIRST_YEAR) >= this.year) return;
    const { data } = await ReportApi.entryConfig();
    if (data && canShow(data)) this.entry = data;
  }
}
