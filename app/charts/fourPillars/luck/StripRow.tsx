import type { ReactNode } from "react";
import styles from "./StripRow.module.css";

interface StripRowProps {
  /** Where a line parts it from the periods. */
  edge?: "top" | "bottom";
  /** One for each period, all of equal width. */
  cells: readonly ReactNode[];
}

/** A row of small texts above or below the periods of a strip; a `SideLabel` beside it names it. */
export const StripRow = ({ edge = "top", cells }: StripRowProps) => (
  <div className={styles.row} data-edge={edge}>
    {cells.map((cell, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a cell belongs to its place
      <span key={place} className={styles.cell}>
        {cell}
      </span>
    ))}
  </div>
);
