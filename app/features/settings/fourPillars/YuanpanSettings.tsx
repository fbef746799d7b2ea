import { detailRows } from "#app/charts/fourPillars/grid/detailRows.ts";
import { text } from "#app/core/i18n/t.ts";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { onOff } from "../onOff.ts";
import { SampleRows } from "../samples/SampleRows.tsx";
import { natal } from "../samples/sampleChart.ts";

/** 原盘界面: the rows of the base chart. */
export function YuanpanSettings() {
  return (
    <SettingsSection>
      <SampleRows
        pillars={natal}
        facts={detailRows}
        settings={{ mainStars: "showZhuXing", hiddenStems: "showCangGan", shenSha: "showShenSha" }}
      />
      <SettingsCard title={text("五行流通")}>
        <SettingRadio setting="wuxingCirculation" options={onOff} />
      </SettingsCard>
    </SettingsSection>
  );
}
