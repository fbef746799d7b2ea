import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { getShengXiaoImg } from "#app/core/theme/zodiacImages.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Icon } from "#app/widgets/Icon.tsx";
import { pillarOfYear } from "#engines/bazi/index.ts";
import styles from "./AnnualReportBanner.module.css";
import { AnnualReportBannerState } from "./AnnualReportBannerState.ts";

/** Leads to the report on the running year, until somebody closes it. */
export const AnnualReportBanner = observer(function AnnualReportBanner({ archiveId }: { archiveId: string }) {
  const state = usePageState(() => new AnnualReportBannerState());
  if (!state.entry) return null;
  const pillar = pillarOfYear(state.year);
  return (
    <div className={styles.place}>
      <div className={styles.banner}>
        <AppImage src="assets/images/reports/banner_background.png" width="100%" height="100%" />
        <button type="button" className={styles.open} onClick={() => state.open(archiveId)}>
          <AppImage src={getShengXiaoImg(pillar.getEarthBranch().getZodiac().getName(), { datu: true })} height={36} />
          <strong>{t("@pillar年报", { pillar: pillar.getName() })}</strong>
          <span>{t("知时而行")}</span>
          <span className={styles.look}>{t("查看")}</span>
          <Icon name="forward" size={14} />
        </button>
        <button type="button" className={styles.close} aria-label={t("关闭年报入口")} onClick={state.dismiss}>
          <Icon name="close" />
        </button>
      </div>
    </div>
  );
});
