import { observable } from "mobx";
import { locator } from "#app/core/locator.ts";
import { type SettingChanges, SettingConfig } from "#contract/settings/SettingConfig.ts";
import { SettingController } from "./SettingController.ts";

/** For tests of what only reads settings: a member who has chosen these, and nothing else. */
export function settingsInTest(choices: SettingChanges = {}) {
  const member = observable({ config: SettingConfig.initial }, {}, { deep: false });
  locator.put(SettingController, member as SettingController);
  const choose = (changes: SettingChanges) => {
    member.config = { ...member.config, ...changes };
  };
  choose(choices);
  return { choose };
}
