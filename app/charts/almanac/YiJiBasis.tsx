import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import type { DiscoverCalendarState } from "./DiscoverCalendarState.ts";
import styles from "./YiJiBasis.module.css";

/** Says where the day's lists come from, and changes it at a tap, where there are two answers. */
export const YiJiBasis = observer(function YiJiBasis({ calendar }: { calendar: DiscoverCalendarState }) {
  if (!calendar.hasOwnLists) return null;
  return (
    <button type="button" className={styles.basis} data-key="yiJiBasis" onClick={calendar.switchBasis}>
      {calendar.filter.yiJiBasis === "baziChart" ? t("按八字命盘") : t("传统黄历")}
      <Icon name="swap" size={12} />
    </button>
  );
});
