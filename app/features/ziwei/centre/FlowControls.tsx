/*
 * Offers four buttons that move the birth by a day or an hour, and one that goes to the present.
 * Each step hands a signed number of hours to the tab, which does the moving; nothing is kept
 * here. With an unknown hour the steps vanish, but the button for today stays.
 */
import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import type { ZiweiTabState } from "../ZiweiTabState.ts";
import styles from "./FlowControls.module.css";

/**
 * The hours are also the React keys, so no two steps may have the same number; the units repeat
 * and could not serve.
 */
const steps = [
  { unit: text("日"), name: text("前一天"), icon: "minus", hours: -24 },
  { unit: text("日"), name: text("后一天"), icon: "plus", hours: 24 },
  { unit: text("时"), name: text("前一小时"), icon: "minus", hours: -1 },
  { unit: text("时"), name: text("后一小时"), icon: "plus", hours: 1 },
] as const;

/** Looks at a birth a little earlier or later, or at the present. */
export const FlowControls = observer(function FlowControls({ tab }: { tab: ZiweiTabState }) {
  return (
    <div className={styles.controls}>
      <div className={styles.steps}>
        {/* From an hour that nobody knows there is none to go on to. */}
        {!tab.record.hourUnknown &&
          steps.map(({ unit, name, icon, hours }) => (
            <button key={hours} type="button" aria-label={t(name)} onClick={() => tab.stepHours(hours)}>
              {t(unit)}
              <Icon name={icon} size={8} line={2.8} />
            </button>
          ))}
      </div>
      <TodayButton tab={tab} />
    </div>
  );
});

/**
 * Stands alone as well, beside the summary in the middle of the board where the steps are not
 * shown.
 */
export const TodayButton = observer(function TodayButton({ tab }: { tab: ZiweiTabState }) {
  return (
    <button type="button" className={styles.today} aria-label={t("今天")} onClick={() => tab.selectToday()}>
      {t("今")}
    </button>
  );
});
