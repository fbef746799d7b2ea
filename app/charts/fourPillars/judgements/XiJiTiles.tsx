import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import type { XiJiItem } from "#contract/archiveInfo.ts";
import { ElementDisc } from "./ElementDisc.tsx";
import styles from "./XiJiTiles.module.css";

interface XiJiTilesProps {
  items: readonly XiJiItem[];
  /** The element whose tile is chosen. */
  chosen?: string;
  onSelect?: (element: string) => void;
}

/** 喜忌: which element plays which role. */
export const XiJiTiles = observer(function XiJiTiles({ items, chosen, onSelect }: XiJiTilesProps) {
  return (
    <div className={styles.tiles}>
      {items.map(({ title, wuXing, desc }) => (
        <Tappable
          key={title}
          className={styles.tile}
          isPressed={onSelect && wuXing === chosen}
          onTap={onSelect && (() => onSelect(wuXing))}
        >
          <b>{t(title)}</b>
          <ElementDisc element={wuXing} size={28} />
          <small>{t(desc)}</small>
        </Tappable>
      ))}
    </div>
  );
});
