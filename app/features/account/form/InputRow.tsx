import type { ReactNode, Ref } from "react";
import { digitsIn } from "#app/core/digitsIn.ts";
import styles from "./InputRow.module.css";

interface InputRowProps {
  value: string;
  onChange: (value: string) => void;
  hint: string;
  maxLength: number;
  /** Takes digits only, and shows the keyboard for them. */
  digits?: boolean;
  /** What the device may fill in by itself. */
  autoComplete?: "tel-national" | "one-time-code" | "off";
  before?: ReactNode;
  /** Stands at the right end. */
  children?: ReactNode;
  ref?: Ref<HTMLInputElement>;
}

/** A rounded row to type in, with what belongs to it on both sides. */
export const InputRow = ({
  value,
  onChange,
  hint,
  maxLength,
  digits = false,
  autoComplete = "off",
  before,
  children,
  ref,
}: InputRowProps) => (
  <div className={styles.row}>
    {before}
    <input
      ref={ref}
      className={styles.input}
      value={value}
      onChange={({ target }) => onChange((digits ? numberIn(target.value) : target.value).slice(0, maxLength))}
      placeholder={hint}
      aria-label={hint}
      inputMode={digits ? "numeric" : "email"}
      autoComplete={autoComplete}
      autoCapitalize="off"
      spellCheck={false}
    />
    {children}
  </div>
);

/** A number that is pasted or filled in may bring its country code, blanks and dashes. */
const numberIn = (text: string) => digitsIn(text).replace(/^(00)?86(?=1\d{10}$)/, "");
