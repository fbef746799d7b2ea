import { observer } from "mobx-react-lite";
import { analysisRows } from "#app/charts/fourPillars/grid/analysisRows.ts";
import { type LevelName, luckLevel, type StripLevel, stripLevels } from "#app/charts/fourPillars/luck/stripLevels.ts";
import { taiSuiMethods } from "#app/charts/fourPillars/spirits/taiSuiMethods.ts";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { onOff } from "../onOff.ts";
import { SamplePeriods, SampleStages } from "../samples/SamplePeriods.tsx";
import { SampleRows } from "../samples/SampleRows.tsx";
import { SampleSwitch } from "../samples/SampleSwitch.tsx";
import { chosen, meeting, natal, periods } from "../samples/sampleChart.ts";

/** The strips below the pillars, from ten years of luck to ten minutes. */
const levels = Object.entries({ luck: luckLevel, ...stripLevels }) as [LevelName | "luck", StripLevel][];

/** 细盘界面: the rows of the analysis chart. */
export function XipanSettings() {
  return (
    <SettingsSection>
      <SampleRows
        pillars={[...natal, ...chosen]}
        facts={analysisRows}
        settings={{ mainStars: "showXpZhuXing", hiddenStems: "showXpCangGan", shenSha: "showXpShenSha" }}
      >
        <SampleSwitch setting="showSuiyunBingling" label={text("岁运并临")}>
          <SamplePeriods periods={meeting} />
        </SampleSwitch>
        {levels.flatMap(([level, { name, setting, stages }]) => [
          <SampleSwitch key={level} setting={setting} label={name}>
            <SamplePeriods periods={periods[level]} />
          </SampleSwitch>,
          <SampleSwitch key={stages} setting={stages} label={text("星运")}>
            <SampleStages periods={periods[level]} />
          </SampleSwitch>,
        ])}
      </SampleRows>
      <SettingsCard title={text("流运显示")}>
        <SettingSwitch setting="tiankeDichong" label={text("天克地冲")} />
        <SettingSwitch setting="tianheDihe" label={text("天合地合")} />
        <SettingSwitch setting="showXpTips" label={text("显示提示")} />
      </SettingsCard>
      <SettingsCard title={text("神煞默认显示方式")}>
        <SettingRadio
          setting="shenshaShowType"
          options={[
            [1, text("分组显示")],
            [2, text("全部显示")],
          ]}
        />
      </SettingsCard>
      <SettingsCard title={text("串宫压运")} hint={text("开启后八字、大运及流年将显示串干、串支")}>
        <SettingRadio setting="chuanGongYaYun" options={onOff} />
        <TaiSui />
      </SettingsCard>
    </SettingsSection>
  );
}

const TaiSui = observer(function TaiSui() {
  if (locator.get(SettingController).config.chuanGongYaYun === 0) return null;
  return <SettingRadio setting="qiTaiSuiType" label={text("默认起太岁方式")} options={taiSuiMethods} />;
});
