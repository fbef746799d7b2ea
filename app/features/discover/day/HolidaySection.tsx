/*
 * Lists the holidays handed in for a day, and adds a line at the end when too few are still to
 * come. The years covered by noticeYears decide whether that line may appear and which year it
 * names. The button opens the holiday page at the same day.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { type DiscoverLegalHolidayItem, noticeYears } from "#engines/days/index.ts";
import { dateText } from "#engines/localTime/index.ts";
import { DiscoverHolidayItem } from "../holidays/DiscoverHolidayItem.tsx";
import { missingNotice } from "../holidays/missingNotice.ts";
import styles from "./HolidaySection.module.css";

interface HolidaySectionProps {
  holidays: readonly DiscoverLegalHolidayItem[];
  /** The day that they are seen from. */
  day: number;
}

/** Three holidays to come, as far as they are known. */
const COMING = 3;

/** The legal holidays around a day. */
export const HolidaySection = observer(function HolidaySection({ holidays, day }: HolidaySectionProps) {
  // Dates are day numbers here, so they compare directly, and the year has to be worked out.
  const [year] = fromDayNumber(day);
  const { first, last } = noticeYears();
  // A holiday on the day itself counts as to come. With two left, 2 < 3 adds the line; it names
  // the year after the last covered one, or the day's own year if that is later. Days before the
  // first covered year get no line.
  const isEnd = year >= first && holidays.filter(({ date }) => date >= day).length < COMING;
  if (holidays.length === 0 && !isEnd) return null;
  const open = () => locator.get(Navigator).push("/discover/holiday", { parameters: { date: dateText(day) } });
  return (
    <section className={styles.card}>
      <header>
        <h2>{t("节假日")}</h2>
        <button type="button" onClick={open}>
          {t("更多")}
        </button>
      </header>
      <ul>
        {holidays.map((item) => (
          <li key={item.date}>
            <DiscoverHolidayItem {...item} />
          </li>
        ))}
        {isEnd && <li>{missingNotice(Math.max(year, last + 1))}</li>}
      </ul>
    </section>
  );
});
