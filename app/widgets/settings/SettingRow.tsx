import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import styles from "./SettingRow.module.css";

export interface SettingLabel {
  label: string;
  /** Goes on after the label, in grey. */
  hint?: string | undefined;
  /** Stands below the label. */
  description?: string | undefined;
}

/** What a control is for, and the control at the end of the line. */
export const SettingRow = observer(function SettingRow({
  label,
  hint,
  description,
  children,
}: SettingLabel & { children: ReactNode }) {
  return (
    <div className={styles.row}>
      <p className={styles.label}>
        <b>{t(label)}</b>
        {hint && <span className={styles.hint}>{t(hint)}</span>}
        {description && <span className={styles.description}>{t(description)}</span>}
      </p>
      {children}
    </div>
  );
});
