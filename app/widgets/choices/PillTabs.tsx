import styles from "./PillTabs.module.css";
import { useCentred } from "./useCentred.ts";

interface PillTabsProps {
  titles: readonly string[];
  index: number;
  onChanged: (index: number) => void;
  /** All have the same width, whatever their titles. */
  isEqual?: boolean;
}

/** Tabs that share the width, and scroll when it is too small. */
export function PillTabs({ titles, index, onChanged, isEqual = false }: PillTabsProps) {
  const bar = useCentred(index);
  return (
    <div ref={bar} role="tablist" className={styles.bar} data-equal={isEqual}>
      {titles.map((title, place) => (
        <button
          key={title}
          type="button"
          role="tab"
          className={styles.tab}
          aria-selected={place === index}
          onClick={() => onChanged(place)}
        >
          <span>{title}</span>
        </button>
      ))}
    </div>
  );
}
