import { observer } from "mobx-react-lite";
import { type CSSProperties, useEffect } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { isSameFlowItem } from "#engines/zuvra/index.ts";
import type { ZiweiTabState } from "../ZiweiTabState.ts";
import { AnalysisSections } from "./AnalysisSections.tsx";
import { ClassicSections } from "./ClassicSections.tsx";
import { FlowPillRow } from "./FlowPillRow.tsx";
import { PalaceNameTabs } from "./PalaceNameTabs.tsx";
import { PalaceOverview } from "./PalaceOverview.tsx";
import type { ReadingState } from "./ReadingState.ts";
import styles from "./ZiweiInterpretationClassicsPanel.module.css";

/** Reads the palaces of a chart, one at a time: by rules, or with the old books. */
export const ZiweiInterpretationClassicsPanel = observer(function ZiweiInterpretationClassicsPanel({
  tab,
}: {
  tab: ZiweiTabState;
}) {
  const { reading } = tab;
  useEffect(() => reading.follow(), [reading]);
  const height = { "--controls": reading.decade ? "120px" : "80px" } as CSSProperties;
  return (
    <section className={styles.panel} style={height}>
      <h2 className={styles.title}>{t("解读与古籍")}</h2>
      <div className={styles.controls}>
        <Periods tab={tab} />
        <PalaceNameTabs reading={reading} />
      </div>
      <PalaceOverview reading={reading} />
      <Texts reading={reading} />
    </section>
  );
});

const Periods = observer(function Periods({ tab }: { tab: ZiweiTabState }) {
  const { decades, decade, years, shown } = tab.reading;
  const { yearly } = shown.selection;
  const leaveYear = () => yearly && tab.selectFlow(yearly);
  return (
    <>
      <FlowPillRow
        title={t("本命局")}
        items={decades}
        selected={decade}
        labelOf={({ label }) => label + t("岁")}
        onTitleTap={() => tab.selection.clear()}
        onItemTap={(item) => (yearly && isSameFlowItem(item, decade) ? leaveYear() : tab.selectFlow(item))}
      />
      {decade && (
        <FlowPillRow
          title={t("大限")}
          items={years}
          selected={yearly}
          labelOf={({ age }) => `${age}${t("岁")}`}
          onTitleTap={leaveYear}
          onItemTap={(item) => tab.selectFlow(item)}
        />
      )}
    </>
  );
});

const Texts = observer(function Texts({ reading }: { reading: ReadingState }) {
  return (
    <div className={styles.texts}>
      {reading.shown.hourUnknown && <p>{t("以下按正午排盘，时辰不同则命宫不同。")}</p>}
      <AppRadio
        value={reading.way}
        options={[
          { value: "helper", label: t("辅助解读") },
          { value: "classic", label: t("古籍参考") },
        ]}
        onChanged={({ value }) => reading.choose(value as ReadingState["way"])}
      />
      {reading.way === "helper" ? <AnalysisSections reading={reading} /> : <ClassicSections reading={reading} />}
    </div>
  );
});
