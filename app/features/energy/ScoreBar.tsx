import type { CSSProperties } from "react";
import styles from "./ScoreBar.module.css";

/**
 * A score as a part of 100. The bar grows when it comes, and has the colours `--from` and `--to` of what it stands in.
 * What is no number leaves it empty.
 */
export const ScoreBar = ({ score }: { score: string }) => (
  <span className={styles.bar}>
    <span key={score} style={{ "--ratio": Math.min(1, Math.max(0, Number(score) / 100 || 0)) } as CSSProperties} />
  </span>
);
