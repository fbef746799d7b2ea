import { observer } from "mobx-react-lite";
import { memo } from "react";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { isChildhood, isSameFlowItem, type ZiweiFlowItemVM } from "#engines/zuvra/index.ts";
import type { ZiweiTabState } from "../ZiweiTabState.ts";
import styles from "./FlowCell.module.css";

interface FlowCellProps {
  tab: ZiweiTabState;
  item: ZiweiFlowItemVM;
  isSelected: boolean;
}

const CellView = observer(function CellView({ tab, item, isSelected }: FlowCellProps) {
  const { label, age, leapHalfLabel, ganZhi } = item;
  const isBeforeDecades = isChildhood(item);
  const name = isBeforeDecades ? t(label) : ganZhi;
  return (
    <button
      type="button"
      className={styles.cell}
      aria-pressed={isSelected}
      data-leap={leapHalfLabel !== undefined}
      onClick={() => tab.selectFlow(item)}
    >
      <span>{isBeforeDecades ? t("起限前") : tWords(label)}</span>
      {leapHalfLabel && <span>{leapHalfLabel}</span>}
      {age !== undefined && <span>{`${age}${t("岁")}`}</span>}
      {name && <b>{name}</b>}
    </button>
  );
});

const isSameCell = (one: FlowCellProps, other: FlowCellProps) =>
  one.tab === other.tab &&
  one.isSelected === other.isSelected &&
  isSameFlowItem(one.item, other.item) &&
  one.item.label === other.item.label &&
  one.item.age === other.item.age &&
  one.item.ganZhi === other.item.ganZhi;

/** One part of the life: its name and, as soon as the level above is chosen, its stem and branch. */
export const FlowCell = memo(CellView, isSameCell);
