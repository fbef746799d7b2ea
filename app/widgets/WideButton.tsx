import type { ReactNode } from "react";
import styles from "./WideButton.module.css";

interface WideButtonProps {
  children: ReactNode;
  /** Without it the button sends the form around it. */
  onTap?: () => void;
  /** Looks as if nothing would happen; a tap may still tell the user what is missing. */
  dimmed?: boolean;
}

export const WideButton = ({ children, onTap, dimmed = false }: WideButtonProps) => (
  <button
    type={onTap ? "button" : "submit"}
    className={styles.button}
    data-key="confirm"
    data-dimmed={dimmed}
    onClick={onTap}
  >
    {children}
  </button>
);
