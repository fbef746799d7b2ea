import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { DetailParamsController } from "./DetailParamsController.ts";

/** The detail pages that are open. Links look here, so that no visit begins with the code of charts. */
export const openDetails = new Set<DetailParamsController>();

/** The one in front, if a detail page is in front. */
export function detailInFront(): DetailParamsController | undefined {
  const { top } = locator.get(Navigator);
  return [...openDetails].find(({ route }) => route === top);
}
