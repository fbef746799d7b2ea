import { observer } from "mobx-react-lite";
import { LifeCard, LifeSection } from "#app/charts/fourPillars/LifeCard.tsx";
import { t } from "#app/core/i18n/t.ts";
import type { ColorKey } from "#app/core/theme/colors.ts";
import type { GanQingTrendData, XiPanResponse } from "#contract/analysis.ts";
import { CaiYunTrendWidget } from "./CaiYunTrendWidget.tsx";
import { TrendLineChart } from "./TrendLineChart.tsx";
import { TrendYears } from "./TrendYears.tsx";

/** How good the years of a life are for wealth, love and work. */
export const Trends = observer(function Trends({ chart }: { chart: XiPanResponse }) {
  const { caiYunTrend, ganQingTrend, shiYeTrend } = chart;
  return (
    <>
      {caiYunTrend && <CaiYunTrendWidget data={caiYunTrend} />}
      {ganQingTrend && (
        <YearTrend title={t("情感趋势")} data={ganQingTrend} color="ganQingTrendLineColor" topic="relationship" />
      )}
      {shiYeTrend && <YearTrend title={t("事业趋势")} data={shiYeTrend} color="shiYeTrendLineColor" topic="career" />}
    </>
  );
});

interface YearTrendProps {
  title: string;
  data: GanQingTrendData;
  color: ColorKey;
  topic: "relationship" | "career";
}

const YearTrend = observer(function YearTrend({ title, data, color, topic }: YearTrendProps) {
  const { liuNianList, goodYearList, description } = data;
  return (
    <LifeCard topic={topic} title={title}>
      {liuNianList.length > 0 && <TrendLineChart label={title} data={liuNianList} color={color} />}
      <TrendYears title={t("能量较好年份")} years={goodYearList} />
      {description && (
        <LifeSection>
          <p>{description}</p>
        </LifeSection>
      )}
    </LifeCard>
  );
});
