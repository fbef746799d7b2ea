/*
 * Puts together the page of one moment: a title that opens the time picker, the day's header, its
 * lists, the almanac table, the hours and the holidays. DiscoverDetailPageState holds the moment,
 * and the snapshot is worked out from it. Taps change that moment, and the sections then draw
 * themselves from the new one.
 */
import { observer } from "mobx-react-lite";
import type { CalendarRecord } from "#app/charts/almanac/DiscoverCalendarState.ts";
import type { DiscoverYiJiBasis } from "#app/charts/almanac/DiscoverFilterState.ts";
import { shownMoment } from "#app/charts/almanac/shownMoment.ts";
import { YiJiBasis } from "#app/charts/almanac/YiJiBasis.tsx";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { CardColumn } from "../CardColumn.tsx";
import { AlmanacTable } from "./AlmanacTable.tsx";
import { DayHeader } from "./DayHeader.tsx";
import styles from "./DiscoverDetailPage.module.css";
import { DiscoverDetailPageState } from "./DiscoverDetailPageState.ts";
import { DiscoverDetailYiJiBlock } from "./DiscoverDetailYiJiBlock.tsx";
import { HolidaySection } from "./HolidaySection.tsx";
import { HourSection } from "./HourSection.tsx";

/**
 * These props only say where the page begins; from then on the moment lives in the page state.
 */
interface DiscoverDetailPageProps {
  /** yyyy-MM-dd HH:mm; by default now. */
  date: string;
  /** The birth that the day is seen for. */
  record: CalendarRecord | undefined;
  /**
   * Whether the day's lists follow the almanac or the record's chart; the chart needs a record,
   * and without one the lists stay unknown.
   */
  yiJiBasis: DiscoverYiJiBasis;
}

/** The almanac of one day, hour by hour. */
export const DiscoverDetailPage = observer(function DiscoverDetailPage(props: DiscoverDetailPageProps) {
  // A date that cannot be read gives way to the device's local time, and one before the first
  // describable day is moved up to that day.
  const page = usePageState((open) => new DiscoverDetailPageState(open, props.date, props.record, props.yiJiBasis));
  const { snapshot, calendar } = page;
  // Used twice: as the plain title of the scaffold and as the heading inside the button that
  // replaces it on screen.
  const moment = shownMoment(page.time);
  const title = (
    <FitText>
      <button type="button" className={styles.moment} data-key="moment" onClick={page.pickTime}>
        <h1>{moment}</h1>
        <svg width="10" height="6" viewBox="0 0 10 6" fill="currentColor" aria-hidden>
          <path d="M.5 0h9q.5 0 .2.6L6 5.3q-1 1-2 0L.3.6Q0 0 .5 0z" />
        </svg>
      </button>
    </FitText>
  );
  // Today's button is spread in only on other days, so that neither of its props is passed today.
  // The comparison is by day alone: another hour of today does not bring the button up.
  return (
    <PageScaffold
      title={moment}
      titleView={title}
      showBrandTag={false}
      cardDecoration={{ background: "var(--pageBg)" }}
      {...(!page.isToday && { rightText: t("今日"), onRightTap: () => calendar.goToday() })}
    >
      <CardColumn>
        <DayHeader snapshot={snapshot} onShift={(days) => page.shiftDay(days)} />
        <section className={styles.top}>
          <DiscoverDetailYiJiBlock yiJi={calendar.yiJi} />
          <YiJiBasis calendar={calendar} />
        </section>
        <AlmanacTable snapshot={snapshot} />
        <HourSection page={page} />
        <HolidaySection holidays={snapshot.holidays} day={calendar.day} />
      </CardColumn>
    </PageScaffold>
  );
});
