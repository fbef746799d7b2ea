import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { HexagramHeading } from "./HexagramHeading.tsx";
import styles from "./LiuyaoChartSection.module.css";
import type { LiuyaoDetailPageState } from "./LiuyaoDetailPageState.ts";
import { LiuyaoLines } from "./LiuyaoLines.tsx";
import { RelatedHexagrams } from "./RelatedHexagrams.tsx";

/** The chart of a cast: both hexagrams line by line, the related ones, and what was asked. */
export const LiuyaoChartSection = observer(function LiuyaoChartSection({ page }: { page: LiuyaoDetailPageState }) {
  const { chart, detail, settings } = page;
  if (!chart || !detail) return null;
  return (
    <div className={styles.section} data-key="liuyaoDetailChart">
      <div className={styles.headings}>
        <HexagramHeading label={t("本卦")} chart={chart.original} isOriginal />
        <HexagramHeading label={t("变卦")} chart={chart.changed} />
      </div>
      <LiuyaoLines lines={chart.lines} settings={settings} />
      {settings.showMeihua === 1 && <RelatedHexagrams codes={chart.relatedCodes} />}
      <p className={styles.question} data-key="liuyaoDetailQuestion">
        {t("占问：")}
        {detail.question.trim() ? detail.question : t("未填写")}
      </p>
    </div>
  );
});
