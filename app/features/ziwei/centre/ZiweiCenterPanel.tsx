/*
 * Puts together the middle of the board: header, facts of the birth, pillars, legends, and at the
 * bottom the controls or a summary of what is chosen. Everything is read from shown; tab is handed
 * down only for changes, so leaving it out gives the same chart without controls. School, display
 * settings and anonymity decide which parts appear.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { FitText } from "#app/widgets/FitText.tsx";
import { flowSummary } from "../flowSummary.ts";
import type { ShownChart } from "../ShownChart.ts";
import type { ZiweiTabState } from "../ZiweiTabState.ts";
import { CenterHeader } from "./CenterHeader.tsx";
import { FlowControls, TodayButton } from "./FlowControls.tsx";
import { FourPillarGrid } from "./FourPillarGrid.tsx";
import { InfoRow } from "./InfoRow.tsx";
import { LuckPillars } from "./LuckPillars.tsx";
import { MasterInfo } from "./MasterInfo.tsx";
import { MutagenColors, PalaceMutagenLegend } from "./MutagenLegend.tsx";
import { MutagenWindowSelector } from "./MutagenWindowSelector.tsx";
import styles from "./ZiweiCenterPanel.module.css";

interface ZiweiCenterPanelProps {
  shown: ShownChart;
  /** What the middle of the board changes. Without it there is nothing to tap. */
  tab?: ZiweiTabState | undefined;
}

/** Whose chart it is, and what can be done with it: the middle of the board. */
export const ZiweiCenterPanel = observer(function ZiweiCenterPanel({ shown, tab }: ZiweiCenterPanelProps) {
  // An anonymous chart loses its times, pillars and ten-year periods whatever the settings say,
  // since they would tell the birth. The five-element class and the masters stay.
  const { chart, display, school, isAnonymous, hourUnknown, ruleOfItsOwn } = shown;
  const isSanhe = school === "三合";
  return (
    <div className={styles.panel} data-key="centre">
      <CenterHeader shown={shown} tab={tab} />
      <InfoRow label={t("五行局数")}>{t(chart.fiveElementClass)}</InfoRow>
      {!isAnonymous && display.showCenterBirthTime && (
        <>
          <InfoRow label={t("公历时间")}>
            <FitText align="left">{tWords(chart.clockTimeText)}</FitText>
          </InfoRow>
          <InfoRow label={t("农历时间")}>
            <FitText align="left">{tWords(chart.lunarTimeText)}</FitText>
          </InfoRow>
          <InfoRow label={t("真太阳时")}>
            <FitText align="left">{chart.isBySun ? chart.birthTimeText : t("未使用")}</FitText>
          </InfoRow>
        </>
      )}
      {!isAnonymous && display.showCenterSizhuDayun && (
        <>
          <InfoRow label={t("节气四柱")} remark={ruleOfItsOwn}>
            <FourPillarGrid pillars={chart.jieqiFourPillars} hourUnknown={hourUnknown} />
          </InfoRow>
          <LuckPillars items={chart.baziDecadalItems} />
        </>
      )}
      {isSanhe && <MasterInfo shown={shown} />}
      {(school === "飞星" || (isSanhe && display.showFeixingZihua)) && <PalaceMutagenLegend />}
      <Bottom shown={shown} tab={tab} />
    </div>
  );
});

/** What can be chosen, or what is chosen. */
const Bottom = observer(function Bottom({ shown, tab }: ZiweiCenterPanelProps) {
  // The number of layers decides first: with two or more come the selector and the summary,
  // otherwise the colours and either the steps or the summary.
  const { school, selection, mutagenLayers } = shown;
  // Made once for both branches below; only one of them is ever rendered.
  const summary = (
    <div className={styles.summary}>
      <FitText align="left">{flowSummary(shown)}</FitText>
      {tab && <TodayButton tab={tab} />}
    </div>
  );
  // This branch does not need a tab: without one the layers and the summary are still shown, but
  // cannot be changed.
  if (mutagenLayers.length > 1)
    return (
      <>
        <MutagenWindowSelector
          layers={mutagenLayers}
          onSelected={tab && ((layer) => tab.selection.chooseLayer(layer))}
        />
        {summary}
      </>
    );
  // With a tab, 三合 keeps the steps here even after a ten-year period is chosen, while the other
  // schools then change to the summary. In 飞星 with such a period and one layer, for example, the
  // colours and the summary appear. Without a tab neither steps nor summary is drawn, and in 四化
  // that leaves nothing at all.
  return (
    <>
      {school !== "四化" && <MutagenColors />}
      {tab && (school === "三合" || !selection.decadal) ? <FlowControls tab={tab} /> : tab && summary}
    </>
  );
});
