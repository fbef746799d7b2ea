import { Branches, Stems } from "#app/charts/fourPillars/Characters.tsx";
import { detailRows } from "#app/charts/fourPillars/detailRows.ts";
import { FactRow } from "#app/charts/fourPillars/FactRow.tsx";
import { HiddenStems } from "#app/charts/fourPillars/HiddenStems.tsx";
import { MainStars } from "#app/charts/fourPillars/MainStars.tsx";
import { PillarGrid } from "#app/charts/fourPillars/PillarGrid.ts";
import { ShenShaRow } from "#app/charts/fourPillars/ShenShaRow.tsx";
import { text } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/usePage.ts";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { SampleSwitch } from "../samples/SampleSwitch.tsx";
import { natal } from "../samples/sampleChart.ts";

/** 原盘界面: the rows of the base chart. */
export function YuanpanSettings() {
  const grid = usePageState(() => new PillarGrid(() => ({ shown: natal, natal })));
  return (
    <SettingsSection>
      <SettingsCard title={text("八字显示")}>
        <SampleSwitch setting="showZhuXing" label={text("主星")}>
          <MainStars grid={grid} />
        </SampleSwitch>
        <SampleSwitch label={text("天干地支")}>
          <Stems grid={grid} />
          <Branches grid={grid} />
        </SampleSwitch>
        <SampleSwitch setting="showCangGan" label={text("藏干")}>
          <HiddenStems grid={grid} />
        </SampleSwitch>
        {detailRows.map((fact) => (
          <SampleSwitch key={fact.setting} setting={fact.setting} label={fact.label}>
            <FactRow grid={grid} fact={fact} />
          </SampleSwitch>
        ))}
        <SampleSwitch setting="showShenSha" label={text("神煞")}>
          <ShenShaRow grid={grid} isExpanded />
        </SampleSwitch>
        <SampleSwitch setting="learnTip" label={text("知识弹窗")}>
          <MainStars grid={grid} />
        </SampleSwitch>
      </SettingsCard>
      <SettingsCard title={text("五行流通")}>
        <SettingRadio
          setting="wuxingCirculation"
          options={[
            [1, text("开启")],
            [0, text("关闭")],
          ]}
        />
      </SettingsCard>
    </SettingsSection>
  );
}
