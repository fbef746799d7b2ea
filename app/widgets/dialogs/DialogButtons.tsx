import type { ReactNode } from "react";
import styles from "./DialogButtons.module.css";

/** The foot of a dialog: buttons that share its width, of which the last one confirms. */
export const DialogButtons = ({ children }: { children: ReactNode }) => (
  <div className={styles.buttons}>{children}</div>
);
