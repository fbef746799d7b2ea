import type { ReactNode } from "react";
import styles from "./InfoRow.module.css";

/** A fact of the chart with its name. */
export const InfoRow = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className={styles.row}>
    <span className={styles.label}>{label}</span>
    <div className={styles.value}>{children}</div>
  </div>
);
