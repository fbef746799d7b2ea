import { type SettingChanges, SettingConfig } from "#contract/settings/SettingConfig.ts";
import { settingCards, type ZiweiSettingsSection } from "./settingCards.ts";

export const ZiweiSettingsDefaults = {
  /** What 重置 puts back on a tab. */
  bySection: (section: ZiweiSettingsSection): SettingChanges =>
    SettingConfig.initialOf(settingCards[section].flatMap(({ lines }) => lines.map(({ setting }) => setting))),
};
