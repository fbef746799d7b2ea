/*
 * Shows the lunar date between two arrows, with the zodiac year and the pillars below. The texts
 * come from the snapshot and are put through tWords here. The header does not change the day
 * itself: it reports a step to its parent, which hands in a new snapshot.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { Icon } from "#app/widgets/Icon.tsx";
import type { DiscoverDetailSnapshot } from "#engines/days/index.ts";
import styles from "./DayHeader.module.css";

interface DayHeaderProps {
  snapshot: DiscoverDetailSnapshot;
  /**
   * Takes a relative number of days: -1 from the back arrow, 1 from the forward one.
   */
  onShift: (days: number) => void;
}

/** The lunar date and the pillars, which stay in sight, between the ways to the days beside. */
export const DayHeader = observer(function DayHeader({ snapshot, onShift }: DayHeaderProps) {
  const { lunarLabel, zodiacYearLabel, ganZhiLine } = snapshot;
  return (
    <header className={styles.header}>
      <div className={styles.date}>
        <button type="button" aria-label={t("前一天")} onClick={() => onShift(-1)}>
          <Icon name="back" size={16} />
        </button>
        <h2>{tWords(lunarLabel)}</h2>
        <button type="button" aria-label={t("后一天")} onClick={() => onShift(1)}>
          <Icon name="forward" size={16} />
        </button>
      </div>
      <p className={styles.pillars}>
        {tWords(zodiacYearLabel)} {tWords(ganZhiLine)}
      </p>
    </header>
  );
});
