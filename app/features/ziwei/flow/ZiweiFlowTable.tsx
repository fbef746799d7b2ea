import { observer } from "mobx-react-lite";
import { memo, useLayoutEffect, useMemo, useRef } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { useAfterPaint } from "#app/widgets/useAfterPaint.ts";
import { isSameFlowItem, type ZiweiFlowItemVM, type ZiweiFlowLevel } from "#engines/zuvra/index.ts";
import { FLOW_LEVELS } from "../flowSelectionOn.ts";
import type { ZiweiTabState } from "../ZiweiTabState.ts";
import { FlowCell } from "./FlowCell.tsx";
import styles from "./ZiweiFlowTable.module.css";

const labels: Readonly<Record<ZiweiFlowLevel, string>> = {
  decadal: text("大限"),
  yearly: text("流年"),
  monthly: text("流月"),
  daily: text("流日"),
  hourly: text("流时"),
};

/** The parts of the life to choose from, a row for each level. A tap marks one at once; the rows below follow the chart. */
export const ZiweiFlowTable = observer(function ZiweiFlowTable({ tab }: { tab: ZiweiTabState }) {
  const { flows } = tab.selection;
  const bundle = useAfterPaint(tab.selection.flowBundle);
  const jumpVersion = useAfterPaint(tab.selection.todayJumpVersion);
  const rows = useMemo(() => ({ ...bundle }), [bundle]);
  const levels = tab.school === "三合" ? FLOW_LEVELS : FLOW_LEVELS.slice(0, 2);
  return (
    <div className={styles.table}>
      {levels.map((level) => (
        <section key={level} className={styles.row} aria-label={t(labels[level])}>
          <h4 className={styles.label}>
            {t(labels[level])}
            {level === "yearly" && <small>{t("小限")}</small>}
          </h4>
          <Strip tab={tab} items={rows[level]} selected={flows[level]} jumpVersion={jumpVersion} />
        </section>
      ))}
    </div>
  );
});

interface StripProps {
  tab: ZiweiTabState;
  items: readonly ZiweiFlowItemVM[];
  selected: ZiweiFlowItemVM | undefined;
  /** When it has changed, the strip moves to what is chosen. */
  jumpVersion: number;
}

const Strip = memo(function Strip({ tab, items, selected, jumpVersion }: StripProps) {
  const strip = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const [element, cell] = [strip.current, strip.current?.querySelector<HTMLElement>("[aria-pressed=true]")];
    if (!jumpVersion || !element || !cell) return;
    const end = cell.offsetLeft + cell.offsetWidth;
    if (cell.offsetLeft < element.scrollLeft) element.scrollLeft = cell.offsetLeft;
    else if (end > element.scrollLeft + element.clientWidth) element.scrollLeft = end - element.clientWidth;
  }, [jumpVersion]);
  return (
    <div ref={strip} className={styles.strip}>
      {items.map((item, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: another month takes over the cells of the one before
        <FlowCell key={place} tab={tab} item={item} isSelected={isSameFlowItem(selected, item)} />
      ))}
    </div>
  );
});
