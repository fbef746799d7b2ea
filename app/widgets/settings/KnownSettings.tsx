import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { RetryWidget } from "../RetryWidget.tsx";
import { Spinner } from "../Spinner.tsx";
import styles from "./KnownSettings.module.css";

/** Shows nobody values that are not theirs: controls come when the member's settings are there. */
export const KnownSettings = observer(function KnownSettings({ children }: { children: ReactNode }) {
  const settings = locator.get(SettingController);
  if (settings.isKnown) return children;
  return <div className={styles.place}>{settings.isLoading ? <Spinner /> : <RetryWidget onRetry={load} />}</div>;
});

const load = () => void locator.get(SettingController).loadConfig();
