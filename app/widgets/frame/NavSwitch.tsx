import type { CSSProperties } from "react";
import styles from "./NavSwitch.module.css";

/** One choice of the switch in a page's navigation bar. */
export interface RadioOption {
  /** A fixed key, such as "bazi". */
  id: string;
  /** The label that is shown. */
  value: string;
}

interface NavSwitchProps {
  options: readonly RadioOption[];
  selectedId: string;
  itemWidth?: number | undefined;
  onChanged?: ((option: RadioOption) => void) | undefined;
}

/** Switches between the views of a page; it shows what the page says, and never changes by itself. */
export function NavSwitch({ options, selectedId, itemWidth = 222 / options.length, onChanged }: NavSwitchProps) {
  const selected = options.findIndex((option) => option.id === selectedId);
  const measures = {
    width: itemWidth * options.length,
    "--count": options.length,
    "--selected": selected,
    "--longest": Math.max(...options.map(({ value }) => value.length)),
  };
  return (
    <div className={styles.switch} style={measures as CSSProperties}>
      <div className={styles.pill} />
      {options.map((option, place) => (
        <button
          key={option.id}
          type="button"
          aria-pressed={place === selected}
          className={styles.option}
          data-key={option.id}
          data-divided={place > 0 && place !== selected && place - 1 !== selected}
          onClick={() => onChanged?.(option)}
        >
          {option.value}
        </button>
      ))}
    </div>
  );
}
