import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import type { DiscoverLegalHolidayItem } from "#engines/days/index.ts";
import styles from "./DiscoverHolidayItem.module.css";

/** A holiday, festival, term or pentad with its date, and how far away it is. */
export const DiscoverHolidayItem = observer(
  ({ name, dateText, weekdayText, lunarText, daysFromToday }: DiscoverLegalHolidayItem) => (
    <div className={styles.item}>
      <div>
        <h3>{tWords(name)}</h3>
        <p>
          {dateText} {t(weekdayText)}
        </p>
        <p>{tWords(lunarText)}</p>
      </div>
      {daysFromToday === 0 ? (
        <strong className={styles.days}>{t("今日")}</strong>
      ) : (
        <p>
          {daysFromToday < 0 ? t("已过") : t("还有")}
          <span className={styles.days}>{Math.abs(daysFromToday)}</span>
          {t("天")}
        </p>
      )}
    </div>
  ),
);
