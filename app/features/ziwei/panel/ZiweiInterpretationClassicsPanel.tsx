import { observer } from "mobx-react-lite";
import { type CSSProperties, useEffect } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { isChildhood, isSameFlowItem, type ZiweiFlowItemVM } from "#engines/zuvra/index.ts";
import type { ShownChart } from "../ShownChart.ts";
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
  shown,
}: {
  tab: ZiweiTabState;
  shown: ShownChart;
}) {
  const { reading } = tab;
  useEffect(() => reading.follow(), [reading]);
  const { decadal } = shown.selection;
  const hasDecade = decadal !== undefined && !isChildhood(decadal);
  return (
    <section className={styles.panel} style={{ "--controls": hasDecade ? "120px" : "80px" } as CSSProperties}>
      <h2 className={styles.title}>{t("解读与古籍")}</h2>
      <div className={styles.controls}>
        <Decades tab={tab} />
        {hasDecade && <Years tab={tab} />}
        <PalaceNameTabs reading={reading} />
      </div>
      <PalaceOverview shown={shown} reading={reading} />
      <Texts reading={reading} />
    </section>
  );
});

const Decades = observer(function Decades({ tab }: { tab: ZiweiTabState }) {
  const { flows, flowBundle } = tab.selection;
  /** Of a year that is chosen its decade is left. */
  const choose = (decadal: ZiweiFlowItemVM) =>
    tab.selectFlow(flows.yearly && isSameFlowItem(decadal, flows.decadal) ? flows.yearly : decadal);
  return (
    <FlowPillRow
      title={t("本命局")}
      items={flowBundle.decadal.filter((item) => !isChildhood(item))}
      selected={flows.decadal}
      labelOf={({ label }) => label + t("岁")}
      onTitleTap={() => tab.selection.clear()}
      onItemTap={choose}
    />
  );
});

const Years = observer(function Years({ tab }: { tab: ZiweiTabState }) {
  const { flows, flowBundle } = tab.selection;
  return (
    <FlowPillRow
      title={t("大限")}
      items={flowBundle.yearly}
      selected={flows.yearly}
      labelOf={({ age }) => `${age}${t("岁")}`}
      onTitleTap={() => flows.yearly && tab.selectFlow(flows.yearly)}
      onItemTap={(year) => tab.selectFlow(year)}
    />
  );
});

const Texts = observer(function Texts({ reading }: { reading: ReadingState }) {
  return (
    <div className={styles.texts}>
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
