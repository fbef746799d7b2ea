import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { connection } from "#app/core/http/connection.ts";
import { t } from "#app/core/i18n/t.ts";
import { Icon } from "./Icon.tsx";
import styles from "./RetryWidget.module.css";

interface RetryWidgetProps {
  onRetry: () => void;
  message?: string | undefined;
}

/** Tells that something could not be loaded, and lets the user try again; when the server comes back it does so itself. */
export const RetryWidget = observer(function RetryWidget({ onRetry, message = t("加载失败") }: RetryWidgetProps) {
  useEffect(() => connection.onReturn(onRetry), [onRetry]);
  return (
    <div className={styles.retry} role="alert">
      <span className={styles.icon}>
        <Icon name="error" size={48} />
      </span>
      {message}
      <button type="button" className={styles.button} data-key="retry" onClick={onRetry}>
        {t("重新加载")}
      </button>
    </div>
  );
});
