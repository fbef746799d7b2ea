import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { dateText } from "#engines/localTime/index.ts";
import { CalendarEntries } from "./CalendarEntries.tsx";
import styles from "./CalendarPage.module.css";
import { CalendarPageState } from "./CalendarPageState.ts";
import { MonthHeader } from "./MonthHeader.tsx";
import { MonthPager } from "./MonthPager.tsx";

/**
 * The perpetual calendar, from 1500 to 2100. Opened to choose a date it closes with the one that is tapped,
 * as yyyy-MM-dd.
 */
export const CalendarPage = observer(function CalendarPage({ isChoosing }: { isChoosing: boolean }) {
  const page = usePage();
  const calendar = usePageState(() => new CalendarPageState());
  return (
    <PageScaffold
      title={isChoosing ? t("选择日期") : t("历法")}
      cardDecoration={{ background: "var(--pageBg)" }}
      {...(isChoosing && { rightText: t("今日"), onRightTap: calendar.goToday })}
    >
      <div className={styles.page}>
        <MonthHeader calendar={calendar} />
        <MonthPager calendar={calendar} onTap={isChoosing ? (day) => page.close(dateText(day)) : calendar.select} />
        {!isChoosing && <CalendarEntries entries={calendar.entries} />}
      </div>
    </PageScaffold>
  );
});
