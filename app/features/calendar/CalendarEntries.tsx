import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import type { CalendarEntry } from "#engines/days/index.ts";
import styles from "./CalendarEntries.module.css";

/** The chosen day in each of the calendars. */
export const CalendarEntries = observer(function CalendarEntries({ entries }: { entries: readonly CalendarEntry[] }) {
  return (
    <div className={styles.entries}>
      {entries.map(({ calendar, title, date, remarks, festivals }) => (
        <section key={calendar} className={styles.entry} data-calendar={calendar}>
          <h3>{t(title)}</h3>
          <p>
            <span className={styles.date}>{tWords(date)}</span>
            <span>{remarks.map((remark) => t(remark)).join("、")}</span>
          </p>
          {festivals.length > 0 && (
            <ul>
              {festivals.map((festival) => (
                <li key={festival}>{t(festival)}</li>
              ))}
            </ul>
          )}
        </section>
      ))}
    </div>
  );
});
