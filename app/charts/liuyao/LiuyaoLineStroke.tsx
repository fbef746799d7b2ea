import styles from "./LiuyaoLineStroke.module.css";

interface LiuyaoLineStrokeProps {
  yang: boolean;
  color: string;
  /** Between the halves of a yin line, in pixels. */
  gap: number;
}

/** One line of a trigram or hexagram, as large as its place: a bar for yang, two halves for yin. */
export const LiuyaoLineStroke = ({ yang, color, gap }: LiuyaoLineStrokeProps) => (
  <span className={styles.stroke} style={{ color, gap }} data-yang={yang} aria-hidden>
    <i />
    {!yang && <i />}
  </span>
);
