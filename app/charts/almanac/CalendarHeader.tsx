import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import styles from "./CalendarHeader.module.css";
import type { DiscoverCalendarState } from "./DiscoverCalendarState.ts";
import { showDiscoverFilterSheet } from "./DiscoverFilterSheet.tsx";
import { HeaderActionChip } from "./HeaderActionChip.tsx";
import { pickMoment } from "./pickMoment.ts";
import { shownMoment } from "./shownMoment.ts";

/** The chosen moment, and what can be done with the calendar. */
export const CalendarHeader = observer(function CalendarHeader({ calendar }: { calendar: DiscoverCalendarState }) {
  const { moment, viewMode, day, today, isTodayInSight } = calendar;
  const pick = async () => {
    const picked = await pickMoment(moment);
    if (picked) calendar.pick(picked);
  };
  return (
    <header className={styles.header}>
      <button type="button" className={styles.moment} data-key="moment" onClick={pick}>
        <span>{shownMoment(moment)}</span>
        <AppImage src="assets/icons/xialahui_icon.png" width={16} height={16} />
      </button>
      {!(isTodayInSight && day === today.day) && (
        <HeaderActionChip label={t("今")} name={t("今日")} onTap={() => calendar.goToday()} />
      )}
      <HeaderActionChip
        label={viewMode === "week" ? t("月") : t("周")}
        name={viewMode === "week" ? t("月历") : t("周历")}
        onTap={() => calendar.setViewMode(viewMode === "week" ? "month" : "week")}
      />
      <HeaderActionChip label={t("择日")} onTap={() => chooseDays(calendar)} />
    </header>
  );
});

/** Visitors log in first: most choices are about a birth. */
const chooseDays = (calendar: DiscoverCalendarState) =>
  locator.get(AuthController).hasLogin ? showDiscoverFilterSheet(calendar) : locator.get(Navigator).push("/login");
