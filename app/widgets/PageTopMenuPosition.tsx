import type { ReactNode } from "react";
import styles from "./PageTopMenuPosition.module.css";

/** Places a menu at the top right, just below the navigation bar of the page that it covers. */
export const PageTopMenuPosition = ({ menu }: { menu: ReactNode }) => <div className={styles.menu}>{menu}</div>;
