import type { ReactNode } from "react";
import styles from "./Card.module.css";

interface CardProps {
  title: string;
  /** Stands at the end of the title. */
  tools?: ReactNode;
  children?: ReactNode;
}

/** A part of a long page, under its title. */
export const Card = ({ title, tools, children }: CardProps) => (
  <section className={styles.card} aria-label={title}>
    <header className={styles.header}>
      <h3>{title}</h3>
      {tools}
    </header>
    {children}
  </section>
);
