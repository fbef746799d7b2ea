import type { CSSProperties, ReactNode } from "react";
import styles from "./PageTopMenuPosition.module.css";
import { useKeyboardInset } from "./useKeyboardInset.ts";

/** Places a menu at the top right, just below the navigation bar of the page that it covers. */
export const PageTopMenuPosition = ({ menu }: { menu: ReactNode }) => (
  <div className={styles.menu} style={{ "--keyboard": `${useKeyboardInset()}px` } as CSSProperties}>
    {menu}
  </div>
);
