import { useCentred } from "#app/widgets/choices/useCentred.ts";
import { isSameFlowItem, type ZiweiFlowItemVM } from "#engines/zuvra/index.ts";
import styles from "./FlowPillRow.module.css";

interface FlowPillRowProps {
  /** Of the pill that takes back what is chosen in the row. */
  title: string;
  items: readonly ZiweiFlowItemVM[];
  selected: ZiweiFlowItemVM | undefined;
  labelOf: (item: ZiweiFlowItemVM) => string;
  onTitleTap: () => void;
  onItemTap: (item: ZiweiFlowItemVM) => void;
}

/** Parts of a life to choose from, and before them what they are parts of. */
export function FlowPillRow({ title, items, selected, labelOf, onTitleTap, onItemTap }: FlowPillRowProps) {
  const chosen = items.findIndex((item) => isSameFlowItem(item, selected));
  const strip = useCentred(chosen);
  return (
    <div className={styles.row}>
      <button type="button" className={styles.pill} aria-pressed={chosen < 0} onClick={onTitleTap}>
        {title}
      </button>
      <div ref={strip} className={styles.strip}>
        {items.map((item, place) => (
          <button
            key={item.label}
            type="button"
            className={styles.pill}
            aria-pressed={place === chosen}
            onClick={() => onItemTap(item)}
          >
            {labelOf(item)}
          </button>
        ))}
      </div>
    </div>
  );
}
