/*
 * Sums up the calendar's chosen day: lunar date, pillars, a hint when the month pillar changes,
 * and the lists of what suits and what does not. Everything is read from the calendar state while
 * rendering, so a new choice there redraws it. The two links only call back to the parent.
 */
import { observer } from "mobx-react-lite";
import type { DiscoverCalendarState } from "#app/charts/almanac/DiscoverCalendarState.ts";
import { shownWords } from "#app/charts/almanac/shownWords.ts";
import { YiJiBadge } from "#app/charts/almanac/YiJiBadge.tsx";
import { YiJiBasis } from "#app/charts/almanac/YiJiBasis.tsx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import type { DiscoverMonthTransitionHint } from "#engines/days/index.ts";
import styles from "./DayInfo.module.css";

interface DayInfoProps {
  calendar: DiscoverCalendarState;
  onOpenDetail: () => unknown;
  onInstantPaipan: () => unknown;
}

/** The chosen day: its lunar date, its pillars, and what it suits. */
export const DayInfo = observer(function DayInfo({ calendar, onOpenDetail, onInstantPaipan }: DayInfoProps) {
  // The hint is there only on some days. With isUpcoming it names the month that holds after
  // timeText, as in 16:27:07后为丙寅月; without it the word is 前为, and the month named is the one
  // before that time.
  const { lunarLabel, ganZhiLine, monthTransitionHint } = calendar.dayInfo;
  // May be undefined while the lists are not known; shownWords is given that undefined and decides
  // what stands in their place.
  const { yiJi } = calendar;
  return (
    <>
      <div className={styles.day}>
        <p className={styles.lunar}>{tWords(lunarLabel)}</p>
        <p className={styles.links}>
          <button type="button" onClick={onInstantPaipan}>
            {t("即时排盘")}
          </button>
          <button type="button" onClick={onOpenDetail}>
            {t("详情")}
          </button>
        </p>
        <p className={styles.pillars}>{tWords(ganZhiLine)}</p>
        {monthTransitionHint && <p className={styles.hint}>{shownHint(monthTransitionHint)}</p>}
      </div>
      <p className={styles.words} data-kind="yi">
        <YiJiBadge kind="yi" />
        <span>{shownWords(yiJi?.yi)}</span>
      </p>
      <p className={styles.words} data-kind="ji">
        <YiJiBadge kind="ji" />
        <span>{shownWords(yiJi?.ji)}</span>
      </p>
      <YiJiBasis calendar={calendar} />
    </>
  );
});

/** 16:27:07后为丙寅月 */
const shownHint = ({ timeText, monthGanZhi, isUpcoming }: DiscoverMonthTransitionHint) =>
  `${timeText}${isUpcoming ? t("后为") : t("前为")}${monthGanZhi}${t("月")}`;
