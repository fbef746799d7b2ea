import { ApiConstants } from "#app/core/constants/ApiConstants.ts";

/** The whole address of a page of the app's own web site. Those of other hosts are not opened. */
export function ownAddress(url: string): string | undefined {
  const home = new URL(ApiConstants.webBaseUrl);
  if (!url || !URL.canParse(url, home)) return undefined;
  const address = new URL(url, home);
  return /^https?:$/.test(address.protocol) && address.origin === home.origin ? address.href : undefined;
}
