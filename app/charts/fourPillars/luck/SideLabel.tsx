import type { ReactNode } from "react";
import styles from "./SideLabel.module.css";

interface SideLabelProps {
  /** Where a line parts it from the rest of the side. */
  edge?: "top" | "bottom";
  children: ReactNode;
}

/** Names a row of a strip (串干, 星运, 提示) in the narrow column on its left. */
export const SideLabel = ({ edge = "top", children }: SideLabelProps) => (
  <span className={styles.label} data-edge={edge}>
    {children}
  </span>
);
