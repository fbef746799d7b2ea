import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { afterPaint } from "#app/core/timers/afterPaint.ts";
import { SettingController } from "./SettingController.ts";

/** Opens the settings of a chart. Ends when the user is back and the server has all choices, by which it computes. */
export async function openSettings(settingType: string) {
  await locator.get(Navigator).push("/setting", { parameters: { settingType } });
  // What was tapped last tells its choice after the frame.
  await new Promise<void>(afterPaint);
  await locator.get(SettingController).onClose();
}
