import { observer } from "mobx-react-lite";
import { LifeCard, LifeSection, LifeText, Words } from "#app/charts/fourPillars/LifeCard.tsx";
import { t, text } from "#app/core/i18n/t.ts";
import type { ShiYeData } from "#contract/baseChart.ts";

const advice = [
  [text("优先考虑行业"), "youXianHangYe"],
  [text("建议回避行业"), "huiBiHangYe"],
  [text("建议发展方位"), "faZhanFangWei"],
] as const;

/** 事业能量: what a chart is good at, and which trades suit it. */
export const ShiYeWidget = observer(function ShiYeWidget({ data }: { data: ShiYeData }) {
  return (
    <LifeCard topic="career" title={t("事业能量")}>
      <p>{data.explain}</p>
      <LifeSection>
        <Words title={t("核心特质")} words={data.heXinTeZhi} />
        <Words title={t("关键挑战")} words={data.guanJianTiaoZhan} />
        {advice.map(
          ([title, key]) =>
            data[key] && (
              <LifeText key={key} title={t(title)}>
                <p>{data[key]}</p>
              </LifeText>
            ),
        )}
      </LifeSection>
    </LifeCard>
  );
});
