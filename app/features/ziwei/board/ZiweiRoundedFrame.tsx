import type { ReactNode } from "react";
import styles from "./ZiweiRoundedFrame.module.css";

/** A part of the board by itself, in its colours. */
export const ZiweiRoundedFrame = ({ radius, children }: { radius: number; children: ReactNode }) => (
  <div className={styles.frame} style={{ borderRadius: radius }}>
    {children}
  </div>
);
