import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";

/** Shows the charts of a record, the one that the member prefers in front. */
export function openRecord(
  { id, isMingRen = false }: { id: string; isMingRen?: boolean },
  detailEnter: number = locator.get(SettingController).config.detailEnter,
) {
  const { paiPanEnter } = locator.get(SettingController).config;
  const parameters = {
    archiveId: id,
    paiPanEnter: String(paiPanEnter),
    detailEnter: String(detailEnter),
    ...(isMingRen && { isMingRen: "true" }),
  };
  return locator.get(Navigator).push("/detail", { parameters });
}
