/*
 * Lays out option buttons in a grid and reports taps; it holds no choice itself, so the caller
 * must pass a new `chosen` for the marks to change.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { FilterOptionButton } from "#app/widgets/choices/FilterOptionButton.tsx";
import styles from "./OptionGrid.module.css";

interface OptionGridProps {
  /** The texts are translated here. */
  options: readonly string[];
  columns: number;
  /**
   * Compared with the untranslated options, which also serve as keys and so must not repeat within
   * one grid.
   */
  chosen: readonly string[];
  onTap: (option: string) => void;
}

/** Options in equal columns. */
export const OptionGrid = observer(function OptionGrid({ options, columns, chosen, onTap }: OptionGridProps) {
  return (
    <div className={styles.grid} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {options.map((option) => (
        <FilterOptionButton
          key={option}
          label={t(option)}
          selected={chosen.includes(option)}
          onTap={() => onTap(option)}
        />
      ))}
    </div>
  );
});
