import type { ReactNode } from "react";
import styles from "./Notice.module.css";

/** What the user should know before he fills in the page. */
export const Notice = ({ children }: { children: ReactNode }) => <p className={styles.notice}>{children}</p>;
