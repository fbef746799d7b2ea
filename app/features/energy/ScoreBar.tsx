import { type CSSProperties, useContext } from "react";
import { InPicture } from "#app/widgets/Tappable.tsx";
import styles from "./ScoreBar.module.css";

/**
 * A score as a part of 100. The bar grows when it comes, and has the colours `--from`, `--to` and `--track` of what it
 * stands in. What is no number leaves it empty.
 */
export function ScoreBar({ score }: { score: string }) {
  const ratio = Math.min(1, Math.max(0, Number(score) / 100 || 0));
  return (
    <span className={styles.bar} data-still={useContext(InPicture)}>
      <span key={score} style={{ "--ratio": ratio } as CSSProperties} />
    </span>
  );
}
