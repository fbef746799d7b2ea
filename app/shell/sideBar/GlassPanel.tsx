import type { ReactNode } from "react";
import styles from "./GlassPanel.module.css";

export const GlassPanel = ({ className = "", children }: { className?: string | undefined; children: ReactNode }) => (
  <div className={`${styles.glass} ${className}`}>{children}</div>
);
