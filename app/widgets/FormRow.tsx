import type { ReactNode } from "react";
import { AppImage } from "./AppImage.tsx";
import styles from "./FormRow.module.css";

interface FormRowProps {
  label: string;
  /** The value, or the control that changes it. */
  children?: ReactNode;
  /** Stands there until there is a value. */
  hint?: string;
  /** The whole row answers a tap. */
  onTap?: () => void;
}

/** A line of a form: what is asked for, and what was answered. */
export function FormRow({ label, children, hint, onTap }: FormRowProps) {
  const content = (
    <>
      <span className={styles.label}>{label}</span>
      <span className={styles.value} data-empty={!children}>
        {typeof children === "string" ? <span>{children || hint}</span> : children}
      </span>
    </>
  );
  if (!onTap) return <div className={styles.row}>{content}</div>;
  return (
    <button type="button" className={styles.row} onClick={onTap}>
      {content}
      <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
    </button>
  );
}
