import type { ReactNode } from "react";
import styles from "./CardColumn.module.css";

/** Cards one below another. On a tablet they stay a column. */
export const CardColumn = ({ children }: { children: ReactNode }) => <div className={styles.column}>{children}</div>;
