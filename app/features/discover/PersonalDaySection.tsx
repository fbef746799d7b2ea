import { observer } from "mobx-react-lite";
import { AppController } from "#app/core/AppController.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { Spinner } from "#app/widgets/Spinner.tsx";
import type { DiscoverPageState } from "./DiscoverPageState.ts";
import { DiscoverTodayYouSection } from "./DiscoverTodayYouSection.tsx";
import styles from "./PersonalDaySection.module.css";

/** What the chosen day means for a birth, or what is missing for that. */
export const PersonalDaySection = observer(function PersonalDaySection({ page }: { page: DiscoverPageState }) {
  const { shown, state, isCurrent } = page;
  if (!page.hasLogin) return <LoginInvitation />;
  if (state === "failed" && !isCurrent)
    return (
      <div className={styles.card}>
        <RetryWidget onRetry={page.load} />
      </div>
    );
  if (shown) return <DiscoverTodayYouSection overview={shown.overview} isCurrent={isCurrent} onTap={page.openEnergy} />;
  if (state === "nobody") return <NoRecord />;
  return (
    <div className={styles.card}>
      <Spinner />
    </div>
  );
});

const LoginInvitation = observer(function LoginInvitation() {
  return (
    <div className={styles.invitation}>
      <AppImage src="assets/images/weidenglu.png" width="100%" fit="cover" />
      <button type="button" onClick={() => locator.get(Navigator).push("/login")}>
        {t("开启今日能量")}
      </button>
    </div>
  );
});

const NoRecord = observer(function NoRecord() {
  return (
    <div className={styles.card}>
      <AppImage src="assets/icons/tishi_icon.png" width={60} height={60} />
      <h2>{t("无档案信息")}</h2>
      <p>{t("请新增档案信息后查看")}</p>
      <button type="button" className={styles.add} onClick={() => locator.get(AppController).switchMainTab()}>
        {t("新增")}
      </button>
    </div>
  );
});
