import type { ReactNode } from "react";
import styles from "./Unseen.module.css";

/** A text for those who cannot see what says the same beside it. */
export const Unseen = ({ children }: { children: ReactNode }) => <span className={styles.unseen}>{children}</span>;
