import { text } from "#app/core/i18n/t.ts";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";

const relations = [
  ["showTianganWuhe", text("天干五合")],
  ["showTianganSkzc", text("天干冲克")],
  ["showDizhiSanhui", text("地支三会")],
  ["showDizhiBanhui", text("地支半会")],
  ["showDizhiGonghui", text("地支拱会")],
  ["showDizhiLiuhe", text("地支六合")],
  ["showDizhiSanhe", text("地支三合")],
  ["showDizhiBanhe", text("地支半合")],
  ["showDizhiAnhe", text("地支暗合")],
  ["showDizhiAnsanhe", text("地支暗三合")],
  ["showDizhiGonghe", text("地支拱合")],
  ["showDizhiLiuchong", text("地支六冲")],
  ["showDizhiSanxing", text("地支三刑")],
  ["showDizhiLiuhai", text("地支六害")],
  ["showDizhiLiupo", text("地支六破")],
] as const;

/** 流通关系: the relations that the flow of the elements lists. */
export const RelationshipSettings = () => (
  <SettingsSection>
    <SettingsCard>
      {relations.map(([setting, label]) => (
        <SettingSwitch key={setting} setting={setting} label={label} />
      ))}
    </SettingsCard>
  </SettingsSection>
);
