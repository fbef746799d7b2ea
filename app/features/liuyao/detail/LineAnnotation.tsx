import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import type { LiuyaoSettings } from "#contract/settings/LiuyaoSettings.ts";
import type { LiuyaoChartLine } from "#engines/liuyao/index.ts";
import styles from "./LineAnnotation.module.css";

/** How a line stands to the use spirit, to the month and to the day. */
export const LineAnnotation = observer(function LineAnnotation({
  line: { useRelation, monthStrength, monthBreak, dayStrength, dayRelations },
  settings: { showRelation, showMonth, showDay },
}: {
  line: LiuyaoChartLine;
  settings: LiuyaoSettings;
}) {
  if (!showRelation && !showMonth && !showDay) return null;
  const month = [monthStrength, ...(monthBreak ? ["月破"] : [])];
  const day = [dayStrength, ...(showRelation ? dayRelations : [])];
  return (
    <span className={styles.annotation}>
      <span>{showRelation === 1 && <FitText align="left">{t(useRelation)}</FitText>}</span>
      <span>
        {showMonth === 1 && monthStrength && (
          <FitText align="left">{`${t("月建")}:${month.map((each) => t(each))}`}</FitText>
        )}
      </span>
      <span>
        {showDay === 1 && dayStrength && (
          <FitText align="right">{`${t("日辰")}:${day.map((each) => t(each))}`}</FitText>
        )}
      </span>
    </span>
  );
});
