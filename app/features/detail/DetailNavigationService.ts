import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { platform } from "#app/platform/platform.ts";
import { openRecord } from "#app/records/openRecord.ts";
import { offerSharedRecord } from "./offerSharedRecord.tsx";
import { detailInFront } from "./openDetails.ts";

/** The page that a link opened first comes to rest. */
const PAUSE = 400;
/** The same link within this time counts once. */
const REPEAT_TIME = 2500;

let isOffering = false;
let last = { archiveId: "", time: Number.NEGATIVE_INFINITY };

/** Opens a record's charts from outside the archive, on the detail page in front when there is one. */
export const DetailNavigationService = {
  /** Somebody shared a record: shows whose it is, and opens it as it is or as a copy. */
  async showDetailTipDialog(archiveId: string, archiveName: string) {
    const time = platform.clock.now();
    if (isOffering || (archiveId === last.archiveId && time - last.time < REPEAT_TIME)) return;
    last = { archiveId, time };
    isOffering = true;
    try {
      await platform.clock.wait(PAUSE);
      const chosen = await offerSharedRecord(archiveId, archiveName);
      // The shared one may be gone by the time the user has decided.
      const isThere = chosen !== archiveId || (await DetailNavigationService.ensureArchiveAvailable(archiveId));
      if (chosen && isThere) DetailNavigationService.goToDetailFromTip(chosen);
    } finally {
      isOffering = false;
    }
  },

  /** Whether a record can still be opened; says so when it cannot. */
  async ensureArchiveAvailable(archiveId: string): Promise<boolean> {
    const { success, data, msg } = await InfoApi.getArchiveById(archiveId);
    if (success && data) return true;
    SnackbarUtil.showError(msg || t("档案已删除"));
    return false;
  },

  /** Opens a record on the chart that the member prefers. */
  goToDetailFromTip(archiveId: string) {
    const { paiPanEnter, detailEnter } = locator.get(SettingController).config;
    const active = detailInFront();
    if (active) active.updateParams(archiveId, detailEnter, paiPanEnter);
    else void openRecord({ id: archiveId });
  },

  /** Shows a chart of a record on the detail page in front; false when there is none. */
  reuseDetailFromWidget(archiveId: string, paiPanEnter: number, detailEnter = 1): boolean {
    const active = detailInFront();
    active?.updateParams(archiveId, detailEnter, paiPanEnter);
    return active !== undefined;
  },
};
