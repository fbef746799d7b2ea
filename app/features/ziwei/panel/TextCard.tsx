import type { ReactNode } from "react";
import styles from "./TextCard.module.css";

/** A text of the reading with its title, and what belongs beside that. */
export const TextCard = ({ title, tags, children }: { title: string; tags?: ReactNode; children: ReactNode }) => (
  <article className={styles.card}>
    <header className={styles.header}>
      <h3>{title}</h3>
      {tags}
    </header>
    {children}
  </article>
);
