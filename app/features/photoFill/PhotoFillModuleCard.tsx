import type { ReactNode } from "react";
import styles from "./PhotoFillModuleCard.module.css";

/** A block of content on the pages that read a record from a photo. */
export const PhotoFillModuleCard = ({ children }: { children: ReactNode }) => (
  <section className={styles.card}>{children}</section>
);
