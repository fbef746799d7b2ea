import type { ReactNode } from "react";
import { Branches, Stems } from "#app/charts/fourPillars/grid/Characters.tsx";
import type { Column } from "#app/charts/fourPillars/grid/Column.ts";
import type { Fact } from "#app/charts/fourPillars/grid/detailRows.ts";
import { FactRow } from "#app/charts/fourPillars/grid/FactRow.tsx";
import { HiddenStems } from "#app/charts/fourPillars/grid/HiddenStems.tsx";
import { MainStars } from "#app/charts/fourPillars/grid/MainStars.tsx";
import { PillarGrid } from "#app/charts/fourPillars/grid/PillarGrid.ts";
import { ShenShaRow } from "#app/charts/fourPillars/grid/ShenShaRow.tsx";
import { text } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import type { SwitchKey } from "#contract/settings/SettingConfig.ts";
import { SampleSwitch } from "./SampleSwitch.tsx";
import { natal } from "./sampleChart.ts";

interface SampleRowsProps<Shown extends Column> {
  pillars: readonly Shown[];
  facts: readonly Fact<Shown>[];
  /** What switches the rows that every chart of pillars has. */
  settings: Readonly<Record<"mainStars" | "hiddenStems" | "shenSha", SwitchKey>>;
  /** Rows that only this chart has. */
  children?: ReactNode;
}

/** 八字显示: a chart of pillars, each row with its switch. */
export function SampleRows<Shown extends Column>({ pillars, facts, settings, children }: SampleRowsProps<Shown>) {
  const grid = usePageState(() => new PillarGrid(() => ({ shown: pillars, natal })));
  return (
    <SettingsCard title={text("八字显示")}>
      <SampleSwitch setting={settings.mainStars} label={text("主星")}>
        <MainStars grid={grid} />
      </SampleSwitch>
      <SampleSwitch label={text("天干地支")}>
        <Stems grid={grid} />
        <Branches grid={grid} />
      </SampleSwitch>
      <SampleSwitch setting={settings.hiddenStems} label={text("藏干")}>
        <HiddenStems grid={grid} />
      </SampleSwitch>
      {facts.map((fact) => (
        <SampleSwitch key={fact.setting} setting={fact.setting} label={fact.label}>
          <FactRow grid={grid} fact={fact} />
        </SampleSwitch>
      ))}
      <SampleSwitch setting={settings.shenSha} label={text("神煞")}>
        <ShenShaRow grid={grid} isExpanded />
      </SampleSwitch>
      {children}
      <SampleSwitch setting="learnTip" label={text("知识弹窗")}>
        <MainStars grid={grid} />
      </SampleSwitch>
    </SettingsCard>
  );
}
