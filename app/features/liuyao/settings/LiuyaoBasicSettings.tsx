import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { CustomSwitch } from "#app/widgets/choices/CustomSwitch.tsx";
import { SettingLink } from "#app/widgets/settings/SettingLink.tsx";
import { SettingRow } from "#app/widgets/settings/SettingRow.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import { LIUYAO_METHODS } from "#contract/liuyao.ts";
import { changeLiuyaoSettings, liuyaoSettings } from "./changeLiuyaoSettings.ts";

const switches = [
  ["showShensha", text("显示神煞")],
  ["showYongshen", text("显示用神")],
  ["spiritColor", text("六神五行色显示")],
  ["ganzhiColor", text("干支五行色显示")],
  ["showRelation", text("显示用神关系")],
  ["showMonth", text("显示月建")],
  ["showDay", text("显示日辰")],
  ["showMeihua", text("显示梅花辅助卦象")],
] as const;

/** How hexagrams are cast, and what their charts show. */
export const LiuyaoBasicSettings = observer(function LiuyaoBasicSettings() {
  const settings = liuyaoSettings();
  return (
    <SettingsSection>
      <SettingsCard>
        <SettingLink
          label={text("默认排盘方式")}
          value={LIUYAO_METHODS.get(settings.defaultMethod) ?? ""}
          onTap={() => locator.get(Navigator).push("/liuyao-default-method")}
        />
        {switches.map(([key, label]) => (
          <SettingRow key={key} label={label}>
            <CustomSwitch
              value={settings[key] === 1}
              label={t(label)}
              onChanged={(isOn) => changeLiuyaoSettings({ [key]: isOn ? 1 : 0 })}
            />
          </SettingRow>
        ))}
      </SettingsCard>
    </SettingsSection>
  );
});
