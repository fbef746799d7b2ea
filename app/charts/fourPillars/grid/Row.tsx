import type { CSSProperties, ReactNode } from "react";
import { Tappable } from "#app/widgets/Tappable.tsx";
import type { Column } from "./Column.ts";
import styles from "./Row.module.css";

interface TableProps {
  label: string;
  className?: string | undefined;
  children: ReactNode;
}

/** Rows that belong together, for those who hear the chart. */
export const Table = ({ label, ...rest }: TableProps) => (
  // biome-ignore lint/a11y/useSemanticElements: the rows of a chart are laid out one by one, with drawings between them
  <div role="table" aria-label={label} {...rest} />
);

interface RowProps {
  label: ReactNode;
  isStriped?: boolean | undefined;
  /** Rows of large characters and of hidden stems have heights of their own. */
  look?: "characters" | "hiddenStems";
  /** Where a line parts the birth from the rest, from 0 to 1. */
  divider?: number | undefined;
  children: ReactNode;
}

/** A label, and beside it a cell for each pillar. */
export const Row = ({ label, isStriped = false, look, divider, children }: RowProps) => (
  // biome-ignore lint/a11y/useSemanticElements: as above
  // biome-ignore lint/a11y/useFocusableInteractive: a row is read, not operated
  <div
    role="row"
    className={styles.row}
    data-striped={isStriped}
    data-look={look}
    data-divided={divider !== undefined}
    style={{ "--divider": divider } as CSSProperties}
  >
    {/* biome-ignore lint/a11y/useSemanticElements: as above */}
    {/* biome-ignore lint/a11y/useFocusableInteractive: as above */}
    <div role="rowheader" className={styles.label}>
      {label}
    </div>
    {children}
  </div>
);

interface CellProps {
  /** The pillar below which it stands. */
  pillar: Pick<Column, "hourUnknown">;
  /** Explains what stands in the cell. */
  onTap?: (() => void) | undefined;
  children: ReactNode;
}

export const Cell = ({ pillar, onTap, children }: CellProps) => (
  // biome-ignore lint/a11y/useSemanticElements: as above
  <div role="cell" className={styles.cell} data-unknown={pillar.hourUnknown === 1}>
    {onTap ? (
      <Tappable className={styles.explained} onTap={onTap}>
        {children}
      </Tappable>
    ) : (
      children
    )}
  </div>
);
