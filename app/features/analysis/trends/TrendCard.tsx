import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import styles from "./TrendCard.module.css";

interface TrendCardProps {
  title: string;
  /** What is said below every such card. */
  remark: string;
  children: ReactNode;
}

/** How good the years are for a part of life. */
export const TrendCard = ({ title, remark, children }: TrendCardProps) => (
  <section className={styles.card}>
    <h3 className={styles.title}>{title}</h3>
    {children}
    <p className={styles.remark}>{remark}</p>
  </section>
);

interface TrendYearsProps {
  title: string;
  /** As 2031辛亥. */
  years: readonly string[];
  look: "good" | "bad";
}

export const TrendYears = observer(function TrendYears({ title, years, look }: TrendYearsProps) {
  if (!years.length) return null;
  return (
    <div className={styles.section}>
      <h4>{title}</h4>
      <ul className={styles.years} data-look={look}>
        {years.map((year) => (
          <li key={year}>{t(year)}</li>
        ))}
      </ul>
    </div>
  );
});

export const TrendText = ({ children }: { children: ReactNode }) => <div className={styles.section}>{children}</div>;
