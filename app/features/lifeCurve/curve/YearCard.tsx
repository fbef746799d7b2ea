import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { ScoreDetail } from "#contract/lifeCurve.ts";
import styles from "./YearCard.module.css";

/** A year in figures, and why it stands where it does. */
export const YearCard = observer(function YearCard({ year }: { year: ScoreDetail }) {
  const { open, close, high, low, age, reason } = year;
  const change = open === 0 ? 0 : (100 * (close - open)) / open;
  const percent = `${Math.abs(change).toFixed(1)}%`;
  const scores = [
    { name: t("开盘"), score: open, color: "wuxingWater" },
    { name: t("收盘"), score: close, color: "wuxingWater" },
    { name: t("最高"), score: high, color: "filterTabSelectedText" },
    { name: t("最低"), score: low, color: "tongDangBg" },
  ];
  return (
    <article className={styles.card}>
      <header className={styles.header}>
        <b>{t("@year年", { year: year.year })}</b>
        <span data-rising={change >= 0}>
          {change < 0 ? t("跌幅 @percent", { percent }) : t("涨幅 @percent", { percent })}
        </span>
        <span className={styles.age}>{t("@age岁", { age })}</span>
      </header>
      <dl className={styles.scores}>
        {scores.map(({ name, score, color }) => (
          <div key={name}>
            <dt>{name}</dt>
            <dd style={{ color: `var(--${color})` }}>{Math.round(score)}</dd>
          </div>
        ))}
      </dl>
      <p>{reason}</p>
    </article>
  );
});
