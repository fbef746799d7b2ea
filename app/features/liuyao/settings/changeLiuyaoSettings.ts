import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import type { LiuyaoSettings } from "#contract/settings/LiuyaoSettings.ts";

export const liuyaoSettings = (): LiuyaoSettings => locator.get(SettingController).config.liuyaoConfig;

/** Changes some of the Liuyao settings; the others stay, also where the member's own are not known yet. */
export async function changeLiuyaoSettings(changes: Partial<LiuyaoSettings>, options?: { immediateSave: boolean }) {
  const settings = locator.get(SettingController);
  if (!settings.isKnown) await settings.loadConfig();
  return settings.updateField({ liuyaoConfig: { ...liuyaoSettings(), ...changes } }, options);
}
