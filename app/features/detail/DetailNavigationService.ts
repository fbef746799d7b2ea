import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";

/** Opens a record's charts from outside the archive. */
export const DetailNavigationService = {
  showDetailTipDialog(archiveId: string, _archiveName: string) {
    void locator.get(Navigator).push("/detail", { parameters: { archiveId } });
  },
};
