import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { ColorKey } from "#app/core/theme/colors.ts";
import type { GanQingTrendData, XiPanResponse } from "#contract/analysis.ts";
import { CaiYunTrendWidget } from "./CaiYunTrendWidget.tsx";
import { TrendCard, TrendText, TrendYears } from "./TrendCard.tsx";
import { TrendLineChart } from "./TrendLineChart.tsx";

/** How good the years of a life are for wealth, love and work. */
export const Trends = observer(function Trends({ chart }: { chart: XiPanResponse }) {
  const { caiYunTrend, ganQingTrend, shiYeTrend } = chart;
  return (
    <>
      {caiYunTrend && <CaiYunTrendWidget data={caiYunTrend} />}
      {ganQingTrend && (
        <YearTrend
          title={t("情感趋势")}
          data={ganQingTrend}
          color="ganQingTrendLineColor"
          remark={t(
            "基于命理学的视角，有助于我们理解情感、婚姻中可能存在的模式和特点。但切勿机械对号入座，情感幸福最终取决于双方的共同经营、相互理解和包容。",
          )}
        />
      )}
      {shiYeTrend && (
        <YearTrend
          title={t("事业趋势")}
          data={shiYeTrend}
          color="shiYeTrendLineColor"
          remark={t(
            "八字分析是综合性的，上述为典型情况。命理是洞察趋势的工具，现实中的智慧和努力才是决定事业走向的根本力量。",
          )}
        />
      )}
    </>
  );
});

interface YearTrendProps {
  title: string;
  data: GanQingTrendData;
  color: ColorKey;
  remark: string;
}

const YearTrend = observer(function YearTrend({ title, data, color, remark }: YearTrendProps) {
  const { liuNianList, goodYearList, description } = data;
  return (
    <TrendCard title={title} remark={remark}>
      {liuNianList.length > 0 && <TrendLineChart label={title} data={liuNianList} color={color} />}
      <TrendYears title={t("能量较好年份")} years={goodYearList} look="good" />
      {description && (
        <TrendText>
          <p>{description}</p>
        </TrendText>
      )}
    </TrendCard>
  );
});
