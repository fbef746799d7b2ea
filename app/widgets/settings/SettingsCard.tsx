import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import styles from "./SettingsCard.module.css";

interface SettingsCardProps {
  /** Translated here, as all texts of the settings' controls are: hand over `text("…")`. */
  title?: string;
  /** Beside the title, at the right. */
  hint?: string;
  beside?: ReactNode;
  children: ReactNode;
}

/** Rows that belong together. */
export const SettingsCard = observer(function SettingsCard({ title, hint, beside, children }: SettingsCardProps) {
  return (
    <section className={styles.card}>
      {title && (
        <header className={styles.header}>
          <h2 className={styles.title}>{t(title)}</h2>
          {hint && <p className={styles.hint}>{t(hint)}</p>}
          {beside}
        </header>
      )}
      {children}
    </section>
  );
});
