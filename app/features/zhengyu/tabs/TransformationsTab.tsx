/*
 * Shows the labels of the stars in one of two layouts: a column for each star of the birth, or a
 * cell for each label with birth and later moment together. The choice is showsTable on the tab
 * state, which the button turns over and the observer then draws. A picture has no button but
 * keeps the layout chosen.
 */
import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import { STARS, type ZhengyuChart, type ZhengyuFlow } from "#engines/zhengyu/index.ts";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import styles from "./TransformationsTab.module.css";

/** 化曜: what each star stands for, or birth and later moment side by side. */
export const TransformationsTab = observer(function TransformationsTab({ tab }: { tab: ZhengyuTabState }) {
  const isInPicture = useContext(InPicture);
  const { chart, flow, showsTable } = tab;
  // Both are needed in either layout, although the columns use only the chart and the cells only
  // the flow.
  if (!chart || !flow) return null;
  const switchLayout = () => {
    // Written to the tab state and not kept in the component, so the layout does not go back when
    // the component is drawn afresh for the same state.
    tab.showsTable = !showsTable;
  };
  return (
    <div className={styles.tab}>
      <header className={styles.header}>
        <h3>{t("天星化曜")}</h3>
        {!isInPicture && (
          <button type="button" onClick={switchLayout}>
            <Icon name="swap" size={14} line={2.2} />
            {t("切换排版")}
          </button>
        )}
      </header>
      {showsTable ? <BothMoments table={flow.table} /> : <LabelsOfStars stars={chart.stars} />}
    </div>
  );
});

/** The points of the horizon have no labels. */
const labelled: readonly string[] = [...STARS, "华"];

/**
 * Filters on the untranslated name, as labelled holds the engine's own names. A star without
 * labels keeps its column, with just its name.
 */
const LabelsOfStars = observer(function LabelsOfStars({ stars }: Pick<ZhengyuChart, "stars">) {
  return (
    <div className={styles.columns}>
      {stars
        .filter(({ name }) => labelled.includes(name))
        .map(({ name, labels }) => (
          <ul key={name}>
            <li>
              <b>{t(name)}</b>
            </li>
            {labels.map((label) => (
              <li key={label}>{t(label)}</li>
            ))}
          </ul>
        ))}
    </div>
  );
});

/** Each cell reads downwards: 天禄炁|木. */
const BothMoments = observer(function BothMoments({ table }: Pick<ZhengyuFlow, "table">) {
  // The flow's table already holds both moments, in the order label, birth, later moment, so the
  // chart is not needed here. The label is the key and may occur once only.
  return (
    <ul className={styles.cells}>
      {table.map(([label, natal, flow]) => (
        <li key={label}>
          <b>{t(label)}</b>
          {t(natal)}|{t(flow)}
        </li>
      ))}
    </ul>
  );
});
