import type { ReactNode } from "react";
import styles from "./InfoRow.module.css";

interface InfoRowProps {
  label: string;
  /** Stands below the label, beside a fact of two lines. */
  remark?: string | undefined;
  children: ReactNode;
}

/** A fact of the chart with its name. */
export const InfoRow = ({ label, remark, children }: InfoRowProps) => (
  <div className={styles.row}>
    <span className={styles.label}>
      {label}
      {remark && <small>{remark}</small>}
    </span>
    <div className={styles.value}>{children}</div>
  </div>
);
