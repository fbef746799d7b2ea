import { caretToEnd } from "./dialogs/caretToEnd.ts";
import styles from "./TextBox.module.css";
import { useAboveKeyboard } from "./useAboveKeyboard.ts";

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
export function TextBox({ label, hint, value, onChanged, limit, height, autoFocus = false }: TextBoxProps) {
  const field = useAboveKeyboard<HTMLTextAreaElement>();
  return (
    <div className={styles.box} style={{ height }}>
      <textarea
        ref={field}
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
}
