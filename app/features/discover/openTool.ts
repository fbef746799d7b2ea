import { ownAddress } from "#app/core/http/ownAddress.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { platform } from "#app/platform/platform.ts";
import type { DiscoverToolModel } from "#contract/almanac.ts";

const APP_PAGE = 1;
const WEB_PAGE = 2;

/** Opens a page of the app, one of its own web site, or a foreign one in the browser, which learns nothing of a record. */
export function openTool({ title, jumpType, jumpUrl }: DiscoverToolModel, archiveId: string) {
  const navigator = locator.get(Navigator);
  if (jumpType !== APP_PAGE && (jumpType === WEB_PAGE || /^https?:/.test(jumpUrl))) {
    const url = ownAddress(jumpUrl);
    if (url) void navigator.push("/h5", { parameters: { title: title || t("Tesmir"), url, archiveId } });
    else if (jumpUrl.startsWith("https://")) void platform.links.open(jumpUrl);
  } else if (jumpUrl.startsWith("/") && navigator.knows(jumpUrl)) {
    void navigator.push(jumpUrl, jumpType === APP_PAGE ? { parameters: { archiveId } } : {});
  }
}
