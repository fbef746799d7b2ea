import type { ReactNode } from "react";
import { Tappable } from "../Tappable.tsx";
import styles from "./SmallSwitch.module.css";

interface SmallSwitchProps {
  value: boolean;
  onChanged?: ((value: boolean) => void) | undefined;
  /** For a column that leaves it no more room. */
  isTiny?: boolean;
  /** What is switched, for those who cannot see more than the text beside it. */
  label?: string | undefined;
  className?: string | undefined;
  children: ReactNode;
}

/** A text with a small switch after it, in the headers of charts; a tap on either counts. */
export const SmallSwitch = ({ value, onChanged, isTiny, label, className, children }: SmallSwitchProps) => (
  <Tappable
    role="switch"
    aria-checked={value}
    aria-label={label}
    className={className ?? styles.switch}
    onTap={onChanged && (() => onChanged(!value))}
  >
    {children}
    <span className={styles.track} data-on={value} data-tiny={isTiny} />
  </Tappable>
);
