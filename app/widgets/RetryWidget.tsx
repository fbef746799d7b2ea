import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Icon } from "./Icon.tsx";
import styles from "./RetryWidget.module.css";

interface RetryWidgetProps {
  onRetry: () => void;
  message?: string;
}

/** Tells that something could not be loaded, and lets the user try again. */
export const RetryWidget = observer(function RetryWidget({ onRetry, message = t("加载失败") }: RetryWidgetProps) {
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
