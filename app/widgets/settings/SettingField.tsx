import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import styles from "./SettingField.module.css";

interface SettingFieldProps {
  /** Without one the field belongs to the row above it. */
  label?: string | undefined;
  /** Stands below the control. */
  hint?: string | undefined;
  children: ReactNode;
}

/** A control from side to side of its card, below what it is for. */
export const SettingField = observer(function SettingField({ label, hint, children }: SettingFieldProps) {
  return (
    <div className={styles.wide} data-labelled={Boolean(label)}>
      {label && <h3 className={styles.label}>{t(label)}</h3>}
      {children}
      {hint && <p className={styles.hint}>{t(hint)}</p>}
    </div>
  );
});
