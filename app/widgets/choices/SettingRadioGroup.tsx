/*
 * Draws the options as buttons in a grid and hands the value of a tapped one to the owner. The
 * tick moves only once the owner passes that value back in, and a tap on the chosen option is
 * reported as well.
 */
import { AppImage } from "../AppImage.tsx";
import styles from "./SettingRadioGroup.module.css";

interface SettingRadioOption {
  text: string;
  /**
   * Also the React key, so no two options may share it.
   */
  value: number;
  disabled?: boolean;
}

interface SettingRadioGroupProps {
  /**
   * A value that no option has leaves all of them unticked.
   */
  value: number;
  options: readonly SettingRadioOption[];
  onChanged: (value: number) => void;
  columns: number;
}

/** A grid of options of which one is chosen; it shows what its owner says. */
export const SettingRadioGroup = ({ value, options, onChanged, columns }: SettingRadioGroupProps) => (
  <div className={styles.group} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
    {options.map((option) => (
      <button
        key={option.value}
        type="button"
        className={styles.option}
        data-key={option.value}
        aria-pressed={option.value === value}
        disabled={option.disabled}
        onClick={() => onChanged(option.value)}
      >
        <span className={styles.mark}>
          {option.value === value && <AppImage src="assets/icons/duigou_icon.png" width={14} height={14} />}
        </span>
        {option.text}
      </button>
    ))}
  </div>
);
