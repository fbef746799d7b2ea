import type { ReactNode } from "react";
import styles from "./TitledChoice.module.css";

/** What there is to choose from, under a title; a line parts it from the choice before. */
export const TitledChoice = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.choice}>
    <h2>{title}</h2>
    {children}
  </section>
);
