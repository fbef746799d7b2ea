import { IndexApi } from "#app/core/api/IndexApi.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { ZhengyuSettingService } from "#app/core/settings/ZhengyuSettingService.ts";
import { ArchiveParams } from "#contract/archive.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import type { TimeChoices } from "./ArchiveFormController.ts";

/**
 * Saves a new record, or with an `id` the new content of an old one; the answer's data is its id. The next record
 * starts with the same choices of time: the server keeps them with the member's settings, and so does the device.
 */
export async function saveArchive(record: ArchiveParams, choices: TimeChoices, id?: string): Promise<HttpResult> {
  const { summerTime, ...fields } = ArchiveParams.toJson(record);
  const result = await IndexApi.archive({ ...fields, ...choices, ...(id && { id }) });
  if (result.success) {
    const { zhenTaiYangShi } = record;
    const { zhengyuZhenTaiYangShi, ...others } = choices;
    await locator.get(SettingController).syncArchiveTimeSettings({ zhenTaiYangShi, ...others });
    await ZhengyuSettingService.syncLocalZhenTaiYangShi(zhengyuZhenTaiYangShi);
  }
  return result;
}
