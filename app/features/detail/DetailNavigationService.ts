import { AppController } from "#app/core/AppController.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";

/** Opens a record's charts from outside the archive. */
export const DetailNavigationService = {
  showDetailTipDialog(archiveId: string, _archiveName: string) {
    void locator.get(Navigator).push("/detail", { parameters: { archiveId } });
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
    const { paiPanEnter = 0, detailEnter = 1 } = locator.get(AppController).appConfig ?? {};
    const parameters = { archiveId, paiPanEnter: String(paiPanEnter), detailEnter: String(detailEnter) };
    void locator.get(Navigator).push("/detail", { parameters });
  },
};
