import type { ReactNode } from "react";
import styles from "./SkeletonColumn.module.css";

export const SkeletonColumn = ({ children }: { children: ReactNode }) => (
  <div className={styles.column}>{children}</div>
);
