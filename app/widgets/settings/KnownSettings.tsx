import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { RetryWidget } from "../RetryWidget.tsx";
import { Spinner } from "../Spinner.tsx";
import styles from "./KnownSettings.module.css";

/** Shows nobody values that are not theirs: controls come when the member's settings are there. */
export const KnownSettings = observer(function KnownSettings({ children }: { children: ReactNode }) {
  const settings = locator.get(SettingController);
  if (settings.isKnown) return children;
  return <div className={styles.place}>{settings.isLoading ? <Spinner /> : <Unknown />}</div>;
});

/** A visitor is led to the login page by the same question. */
const load = () => void locator.get(SettingController).loadConfig();

const Unknown = observer(function Unknown() {
  if (locator.get(AuthController).hasLogin) return <RetryWidget onRetry={load} />;
  return (
    <p className={styles.visitor}>
      {t("登录后可查看和修改您的设置")}
      <button type="button" data-key="login" onClick={load}>
        {t("登录")}
      </button>
    </p>
  );
});
