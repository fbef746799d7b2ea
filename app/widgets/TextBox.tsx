import { caretToEnd } from "./dialogs/caretToEnd.ts";
import styles from "./TextBox.module.css";

interface TextBoxProps {
  /** What is asked for. */
  label: string;
  hint: string;
  value: string;
  onChanged: (value: string) => void;
  /** So many characters fit in. */
  limit: number;
  height: number;
  autoFocus?: boolean;
}

/** Takes several lines, and says how much room is left. */
export const TextBox = ({ label, hint, value, onChanged, limit, height, autoFocus = false }: TextBoxProps) => (
  <div className={styles.box} style={{ height }}>
    <textarea
      className={styles.input}
      value={value}
      onChange={(event) => onChanged(event.target.value)}
      maxLength={limit}
      placeholder={hint}
      aria-label={label}
      // biome-ignore lint/a11y/noAutofocus: some sheets are opened to type this text
      autoFocus={autoFocus}
      onFocus={caretToEnd}
    />
    <span className={styles.count}>
      {value.length}/{limit}
    </span>
  </div>
);
