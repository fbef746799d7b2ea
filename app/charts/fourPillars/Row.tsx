import type { ReactNode } from "react";
import styles from "./Row.module.css";

interface RowProps {
  label: ReactNode;
  isStriped?: boolean;
  children: ReactNode;
}

/** A label, and beside it a cell for each pillar. */
export const Row = ({ label, isStriped = false, children }: RowProps) => (
  <div className={styles.row} data-striped={isStriped}>
    <div className={styles.label}>{label}</div>
    {children}
  </div>
);

interface CellProps {
  /** Explains what stands in the cell, or takes it as the point to read the chart from. */
  onTap?: (() => void) | undefined;
  children: ReactNode;
}

export const Cell = ({ onTap, children }: CellProps) =>
  onTap ? (
    <button type="button" className={styles.cell} onClick={onTap}>
      {children}
    </button>
  ) : (
    <div className={styles.cell}>{children}</div>
  );
