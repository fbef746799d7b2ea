import { observer } from "mobx-react-lite";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingChoice } from "#app/widgets/settings/SettingChoice.tsx";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";
import type { SettingConfig, SwitchKey } from "#contract/settings/SettingConfig.ts";
import { type SettingLine, settingCards, type ZiweiKey, type ZiweiSettingsSection } from "./settingCards.ts";

/** One of the five tabs of the Ziwei settings. */
export const ZiweiSettings = observer(function ZiweiSettings({ section }: { section: ZiweiSettingsSection }) {
  const { config } = locator.get(SettingController);
  const isShown = ({ given = {} }: SettingLine) =>
    Object.entries(given).every(([setting, value]) => config[setting as keyof SettingConfig] === value);
  return (
    <SettingsSection>
      {settingCards[section].map(({ title, lines }) => (
        <SettingsCard key={lines[0]?.setting} {...(title && { title })}>
          {lines.filter(isShown).map((line) => (
            <Line key={line.setting} {...line} />
          ))}
        </SettingsCard>
      ))}
    </SettingsSection>
  );
});

function Line<Key extends ZiweiKey>({ setting, label = "", hint, options, width, page }: SettingLine<Key>) {
  if (!options) return <SettingSwitch setting={setting as SwitchKey} label={label} hint={hint} />;
  if (!page) return <SettingRadio setting={setting} options={options} label={label} {...(width && { width })} />;
  const title = page === true ? label : page;
  return (
    <SettingChoice setting={setting} options={options} label={label} title={title} route="/ZiweiSihuaConfigPage" />
  );
}
