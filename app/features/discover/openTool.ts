import { ownAddress } from "#app/core/http/ownAddress.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import type { DiscoverToolModel } from "#contract/almanac.ts";

const APP_PAGE = 1;
const WEB_PAGES = [2, 4];

/** Opens a page of the app, or one of its own web site. Whatever else a server names is left alone. */
export function openTool({ title, jumpType, jumpUrl }: DiscoverToolModel, archiveId: string) {
  const navigator = locator.get(Navigator);
  if (jumpType === APP_PAGE && jumpUrl.startsWith("/") && navigator.knows(jumpUrl))
    void navigator.push(jumpUrl, { parameters: { archiveId } });
  const url = WEB_PAGES.includes(jumpType) && ownAddress(jumpUrl);
  if (url) void navigator.push("/h5", { parameters: { title: title || t("Tesmir"), url } });
}
