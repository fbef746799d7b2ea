import type { ReactNode } from "react";
import styles from "./ChoiceRow.module.css";
import { RoundMark } from "./RoundMark.tsx";

interface ChoiceRowProps {
  /** For tests and styles. */
  name: string | number;
  isChosen: boolean;
  onTap: () => void;
  /** Stands before the text. */
  sign?: ReactNode;
  /** A name in `<b>`, and what it means in `<small>` below it. */
  children: ReactNode;
}

/** One of several values below each other; a tap anywhere on it chooses it. */
export const ChoiceRow = ({ name, isChosen, onTap, sign, children }: ChoiceRowProps) => (
  <button type="button" className={styles.choice} data-key={name} aria-pressed={isChosen} onClick={onTap}>
    {sign}
    <span className={styles.text}>{children}</span>
    <RoundMark isOn={isChosen} />
  </button>
);
