import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import type { XipanRelationTip } from "#engines/bazi/index.ts";
import { groupTips } from "./groupTips.ts";
import styles from "./XipanTipRow.module.css";

interface XipanTipRowProps {
  /** Those that the member wants to see (`shownTips`). */
  tips: readonly XipanRelationTip[];
  onTipTap?: ((tip: XipanRelationTip) => void) | undefined;
}

/** What a selected period has to do with the birth and its luck, in one line below its strip. */
export const XipanTipRow = observer(function XipanTipRow({ tips, onTipTap }: XipanTipRowProps) {
  return (
    <div className={styles.row} data-key="tips">
      {groupTips(tips).map(({ prefix, tips }, group) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a new text takes the place of the old one
        <span key={group} className={styles.group}>
          {tips.map((tip, place) => (
            <Tappable
              // biome-ignore lint/suspicious/noArrayIndexKey: as above
              key={place}
              className={styles.tip}
              data-kind={tip.kind}
              onTap={onTipTap && (() => onTipTap(tip))}
            >
              {place === 0 && prefix}
              {/* One by one: together they might be taken for other words. */}
              {Array.from(tip.key, (character) => t(character)).join("") + t(tip.text)}
            </Tappable>
          ))}
        </span>
      ))}
    </div>
  );
});
