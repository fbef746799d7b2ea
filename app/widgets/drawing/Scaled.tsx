import type { ReactNode } from "react";
import styles from "./Scaled.module.css";

interface ScaledProps {
  width: number;
  height: number;
  /** How much larger the content is shown than it is laid out. */
  scale?: number;
  children: ReactNode;
}

/**
 * Content of this size, drawn larger or smaller. It may have texts of 4 to 7 px: Android's web view draws none below 8,
 * so that they are laid out at twice their size and shown at half of that.
 */
export const Scaled = ({ width, height, scale = 1, children }: ScaledProps) => (
  <div className={styles.box} style={{ width: width * scale, height: height * scale }}>
    <div className={styles.content} style={{ width, height, scale: String(scale / 2) }}>
      {children}
    </div>
  </div>
);
