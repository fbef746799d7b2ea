import type { ReactNode } from "react";
import styles from "./FilterSection.module.css";

interface FilterSectionProps {
  title: string;
  /** Off where what stands in it says enough. */
  isNamed?: boolean;
  /** Stands at the end of the title's line. */
  link?: ReactNode;
  children: ReactNode;
}

/** What births can be asked for in one way. */
export const FilterSection = ({ title, isNamed = true, link, children }: FilterSectionProps) => (
  <section className={styles.section} aria-label={title}>
    {isNamed && (
      <h3 className={styles.title}>
        {title}
        {link}
      </h3>
    )}
    {children}
  </section>
);
