import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { t } from "#app/core/i18n/t.ts";
import styles from "./Chips.module.css";

interface ChipsProps {
  /** What is chosen from; the texts are translated here. */
  options: readonly string[];
  /** Nothing where none is chosen. */
  value: string | undefined;
  /** Those that cannot be chosen now. */
  disabled?: readonly string[];
  onSelect: (option: string) => void;
  columns: number;
  /** Rounded ones stand far apart, and are as high as this. */
  look?: "pill" | "tile";
  height?: number;
}

/** A grid of short texts of which one is chosen. */
export const Chips = observer(function Chips(props: ChipsProps) {
  const { options, value, disabled = [], onSelect, columns, look = "pill", height = 36 } = props;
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
          disabled={disabled.includes(option)}
          onClick={() => onSelect(option)}
        >
          {t(option)}
        </button>
      ))}
    </div>
  );
});
