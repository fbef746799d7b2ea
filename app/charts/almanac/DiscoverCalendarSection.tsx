import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { CalendarHeader } from "./CalendarHeader.tsx";
import { CalendarPager } from "./CalendarPager.tsx";
import { CompactDayInfo } from "./CompactDayInfo.tsx";
import styles from "./DiscoverCalendarSection.module.css";
import type { DiscoverCalendarState } from "./DiscoverCalendarState.ts";
import { hasActiveFilter } from "./DiscoverFilterState.ts";
import { FilterTags } from "./FilterTags.tsx";

interface DiscoverCalendarSectionProps {
  calendar: DiscoverCalendarState;
  /** Stands first in the card. */
  banner?: ReactNode;
  /** What stands below the calendar; by default a short summary of the chosen day. */
  children?: ReactNode;
}

/** The calendar card: a chosen moment, a month or a week with the days that are sought, and the chosen day. */
export const DiscoverCalendarSection = observer(function DiscoverCalendarSection({
  calendar,
  banner,
  children,
}: DiscoverCalendarSectionProps) {
  const seeks = hasActiveFilter(calendar.filter);
  return (
    <section className={styles.card}>
      {banner}
      <CalendarHeader calendar={calendar} />
      {seeks && (
        <div className={styles.line}>
          <FilterTags calendar={calendar} />
        </div>
      )}
      <div className={`${styles.calendar} ${styles.line}`} data-view={calendar.viewMode}>
        <CalendarPager calendar={calendar} />
      </div>
      <div className={`${styles.day} ${styles.line}`}>{children ?? <CompactDayInfo calendar={calendar} />}</div>
    </section>
  );
});
