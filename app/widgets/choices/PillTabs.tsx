import styles from "./PillTabs.module.css";
import { useCentred } from "./useCentred.ts";

interface PillTabsProps {
  titles: readonly string[];
  index: number;
  onChanged: (index: number) => void;
  /** All have the same width, whatever their titles. */
  isEqual?: boolean;
  isDisabled?: (place: number) => boolean;
}

/** Tabs that share the width, and scroll when it is too small. */
export function PillTabs({ titles, index, onChanged, isEqual = false, isDisabled }: PillTabsProps) {
  const bar = useCentred(index);
  return (
    <div ref={bar} role="tablist" className={styles.bar} data-equal={isEqual}>
      {titles.map((title, place) => (
        <button
          // biome-ignore lint/suspicious/noArrayIndexKey: two titles may be the same
          key={place}
          type="button"
          role="tab"
          className={styles.tab}
          aria-selected={place === index}
          disabled={isDisabled?.(place)}
          onClick={() => onChanged(place)}
        >
          <span>{title}</span>
        </button>
      ))}
    </div>
  );
}
