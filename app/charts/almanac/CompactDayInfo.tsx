import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import styles from "./CompactDayInfo.module.css";
import type { DiscoverCalendarState } from "./DiscoverCalendarState.ts";
import { HeaderActionChip } from "./HeaderActionChip.tsx";

/** The chosen day in two short lines, and the way to the months beside. */
export const CompactDayInfo = observer(function CompactDayInfo({ calendar }: { calendar: DiscoverCalendarState }) {
  const { lunarLabel, ganZhiLine } = calendar.dayInfo;
  return (
    <div className={styles.compact}>
      <div className={styles.summary}>
        <FitText align="left">
          <strong>{tWords(lunarLabel)}</strong>
        </FitText>
        <FitText align="left">{tWords(ganZhiLine)}</FitText>
      </div>
      <HeaderActionChip label={t("上月")} onTap={() => calendar.moveMonth(-1)} />
      <HeaderActionChip label={t("下月")} onTap={() => calendar.moveMonth(1)} />
    </div>
  );
});
