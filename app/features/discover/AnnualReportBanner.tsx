import { makeAutoObservable } from "mobx";
import { observer } from "mobx-react-lite";
import { ReportApi } from "#app/core/api/ReportApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { getShengXiaoImg } from "#app/core/theme/zodiacImages.ts";
import { usePageState } from "#app/core/usePage.ts";
import { platform } from "#app/platform/platform.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Icon } from "#app/widgets/Icon.tsx";
import type { AnnualReportEntryModel } from "#contract/reports.ts";
import { minuteAt, pillarOfYear, timeOfMinute } from "#engines/bazi/index.ts";
import styles from "./AnnualReportBanner.module.css";
import { openTool } from "./openTool.ts";

const DISMISSED = "annual_report_report1_entry_dismissed";

/** Whether there is something to open: a page of the app (1) or a web address (2). */
export function canShow({ visible, jumpType, jumpUrl }: AnnualReportEntryModel): boolean {
  if (!visible) return false;
  return jumpType === 1 ? /^\/(?!\/)/.test(jumpUrl) : jumpType === 2 && /^https?:\/\/[^/]/.test(jumpUrl);
}

class AnnualReportBannerState {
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

/** Leads to the report on the running year, until somebody closes it. */
export const AnnualReportBanner = observer(function AnnualReportBanner({ archiveId }: { archiveId: string }) {
  const state = usePageState(() => new AnnualReportBannerState());
  if (!state.entry) return null;
  const pillar = pillarOfYear(timeOfMinute(minuteAt(platform.clock.now())).year);
  return (
    <div className={styles.place}>
      <div className={styles.banner}>
        <AppImage src="assets/images/reports/banner_background.png" width="100%" height="100%" />
        <button type="button" className={styles.open} onClick={() => state.open(archiveId)}>
          <AppImage src={getShengXiaoImg(pillar.getEarthBranch().getZodiac().getName(), { datu: true })} height={36} />
          <strong>{t("@pillar年报", { pillar: pillar.getName() })}</strong>
          <span>{t("知时而行")}</span>
          <span className={styles.look}>{t("查看")}</span>
          <AppImage src="assets/icons/right_icon.png" width={12} height={12} />
        </button>
        <button type="button" className={styles.close} aria-label={t("关闭年报入口")} onClick={state.dismiss}>
          <Icon name="close" />
        </button>
      </div>
    </div>
  );
});
