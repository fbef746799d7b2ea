import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./FailedReload.module.css";

/** Stays as long as the chart on the screen may be another than the one that was asked for. */
export const FailedReload = observer(function FailedReload({ onRetry }: { onRetry: () => void }) {
  return (
    <p className={styles.failed} role="alert">
      {t("刷新失败，显示的仍是原来的命盘")}
      <button type="button" data-key="retry" onClick={onRetry}>
        {t("重试")}
      </button>
    </p>
  );
});
