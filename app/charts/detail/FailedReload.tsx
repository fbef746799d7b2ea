import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { connection } from "#app/core/http/connection.ts";
import { t } from "#app/core/i18n/t.ts";
import styles from "./FailedReload.module.css";

/** Stays as long as the chart on the screen may be another than the one that was asked for; ends when the server is back. */
export const FailedReload = observer(function FailedReload({ onRetry }: { onRetry: () => void }) {
  useEffect(() => connection.onReturn(onRetry), [onRetry]);
  return (
    <p className={styles.failed} role="alert">
      {t("刷新失败，显示的仍是原来的命盘")}
      <button type="button" data-key="retry" onClick={onRetry}>
        {t("重试")}
      </button>
    </p>
  );
});
