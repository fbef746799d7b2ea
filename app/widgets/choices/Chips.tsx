import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { t } from "#app/core/i18n/t.ts";
import styles from "./Chips.module.css";

interface ChipsProps {
  /** What is chosen from; the texts are translated here. */
  options: readonly string[];
  value: string;
  onSelect: (option: string) => void;
  columns: number;
  /** Rounded ones stand far apart, and are as high as this. */
  look?: "pill" | "tile";
  height?: number;
}

/** A grid of short texts of which one is chosen. */
export const Chips = observer(function Chips(props: ChipsProps) {
  const { options, value, onSelect, columns, look = "pill", height = 36 } = props;
  return (
    <div
      className={styles.chips}
      data-look={look}
      style={{ "--columns": columns, "--height": `${height}px` } as CSSProperties}
    >
      {options.map((option) => (
        <button
          key={option}
          type="button"
          className={styles.chip}
          aria-pressed={option === value}
          onClick={() => onSelect(option)}
        >
          {t(option)}
        </button>
      ))}
    </div>
  );
});
