import { observer } from "mobx-react-lite";
import { useState } from "react";
import { LifeCard, LifeSection, LifeText } from "#app/charts/fourPillars/LifeCard.tsx";
import { t } from "#app/core/i18n/t.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import type { CaiYunTrendData } from "#contract/analysis.ts";
import styles from "./CaiYunTrendWidget.module.css";
import { TrendLineChart } from "./TrendLineChart.tsx";
import { TrendYears } from "./TrendYears.tsx";

/** 财富趋势: by years, or by periods of luck. */
export const CaiYunTrendWidget = observer(function CaiYunTrendWidget({ data }: { data: CaiYunTrendData }) {
  const [shown, show] = useState("liuNian");
  const { daYunList, liuNianList, goodYearList, badYearList, adviceList } = data;
  return (
    <LifeCard topic="wealth" title={t("财富趋势")}>
      <AppRadio
        value={shown}
        options={[
          { value: "daYun", label: t("大运") },
          { value: "liuNian", label: t("流年") },
        ]}
        onChanged={({ value }) => show(value)}
      />
      {/* Both stay, each where it was scrolled to. */}
      <div className={styles.charts}>
        <div inert={shown !== "liuNian"}>
          <TrendLineChart label={t("流年")} data={liuNianList} color="trendLineColor" />
        </div>
        <div inert={shown !== "daYun"}>
          <TrendLineChart label={t("大运")} data={daYunList} color="trendLineColor" />
        </div>
      </div>
      <TrendYears title={t("能量较好年份")} years={goodYearList} />
      <TrendYears title={t("注意年份")} years={badYearList} isWarning />
      {adviceList.length > 0 && (
        <LifeSection>
          <LifeText title={t("生财建议")}>
            {adviceList.map(({ title, content }) => (
              <p key={title}>
                <b>{title}：</b>
                {content}
              </p>
            ))}
          </LifeText>
        </LifeSection>
      )}
    </LifeCard>
  );
});
