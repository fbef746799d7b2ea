import type { ReactNode } from "react";
import { KnownSettings } from "./KnownSettings.tsx";
import styles from "./SettingsSection.module.css";

/** One tab of the settings: cards below each other, once the member's settings are known. */
export const SettingsSection = ({ children }: { children: ReactNode }) => (
  <div className={styles.section}>
    <KnownSettings>{children}</KnownSettings>
  </div>
);
