import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import type { LiuyaoSettings } from "#contract/settings/LiuyaoSettings.ts";

export const liuyaoSettings = (): LiuyaoSettings => locator.get(SettingController).config.liuyaoConfig;

/** Changes some of the Liuyao settings; the others stay. */
export const changeLiuyaoSettings = (changes: Partial<LiuyaoSettings>, options?: { immediateSave: boolean }) =>
  locator.get(SettingController).updateField({ liuyaoConfig: { ...liuyaoSettings(), ...changes } }, options);
