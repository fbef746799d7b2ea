import { IndexApi } from "#app/core/api/IndexApi.ts";
import { locator } from "#app/core/locator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { platform } from "#app/platform/platform.ts";
import { ArchiveParams } from "#contract/archive.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { TimeChoices } from "#contract/settings/timeChoices.ts";
import type { OtherTimeChoices } from "./ArchiveFormController.ts";

/**
 * Saves a new record, which its `key` names however often it is sent, or the new content of that with this `id`; the
 * answer's data is its id. The next record starts with the same choices of time: the server keeps them with the member's
 * settings, and so does the device. Whose mark as the own record goes to another one, the user is told.
 */
export async function saveArchive(
  record: ArchiveParams,
  choices: OtherTimeChoices,
  which: { readonly key: string } | { readonly id: string },
): Promise<HttpResult<string>> {
  const { summerTime, ...fields } = ArchiveParams.toJson(record);
  const result = await IndexApi.archive({ ...fields, ...choices, ...which });
  if (result.success) {
    if (result.msg) SnackbarUtil.showInfo(result.msg);
    const settings = locator.get(SettingController);
    const { zhenTaiYangShi } = record;
    // The record is kept, whatever becomes of the device's copy of the settings.
    await settings
      .takeOver(TimeChoices.toSettings({ zhenTaiYangShi, ...choices }, settings.config))
      .catch((error) => platform.log(`❌ 同步时间设置失败: ${error}`));
  }
  return result;
}
