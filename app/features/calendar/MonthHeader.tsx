import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import { fromDayNumber, twoDigits } from "#engines/civilCalendar/index.ts";
import { firstDayOf } from "#engines/days/index.ts";
import { type CalendarPageState, FIRST_MONTH, LAST_MONTH } from "./CalendarPageState.ts";
import styles from "./MonthHeader.module.css";
import { pickMonth } from "./pickMonth.tsx";

/** The month in sight, between the ways to those beside; a tap on it offers all. */
export const MonthHeader = observer(function MonthHeader({ calendar }: { calendar: CalendarPageState }) {
  const { month } = calendar;
  const [year, number] = fromDayNumber(firstDayOf(month));
  const pick = async () => {
    const day = await pickMonth(month);
    if (day !== undefined) calendar.select(day);
  };
  return (
    <header className={styles.header}>
      <button
        type="button"
        aria-label={t("上月")}
        disabled={month === FIRST_MONTH}
        onClick={() => calendar.showMonth(month - 1)}
      >
        <Icon name="back" size={16} />
      </button>
      <button type="button" className={styles.month} data-key="month" onClick={pick}>
        <h2>
          {year}-{twoDigits(number)}
        </h2>
        <svg width="14" height="8" viewBox="0 0 14 8" fill="currentColor" aria-hidden>
          <path d="M0 0h14L7 8z" />
        </svg>
      </button>
      <button
        type="button"
        aria-label={t("下月")}
        disabled={month === LAST_MONTH}
        onClick={() => calendar.showMonth(month + 1)}
      >
        <Icon name="forward" size={16} />
      </button>
    </header>
  );
});
