import { type RefObject, useEffect } from "react";
import { locator } from "#app/core/locator.ts";
import { IosSystemIntegration } from "#app/core/native/IosSystemIntegration.ts";
import { Navigator } from "#app/core/router/Navigator.ts";

let lastReport = "";

/**
 * Tells the device which births are in sight, and where, for an assistant of its own. Where it has none nothing runs.
 * The view that calls this is an observer: it is drawn anew whenever another page comes to the front.
 */
export function useVisibilityReports(list: RefObject<HTMLElement | null>) {
  const front = IosSystemIntegration.enabled ? locator.get(Navigator).top : undefined;
  useEffect(() => {
    if (front && list.current) report(list.current);
  });
}

function report(list: HTMLElement) {
  const sight = list.getBoundingClientRect();
  const rows = list.closest("[inert]") ? [] : [...list.querySelectorAll<HTMLElement>("[data-archive]")];
  const archives = rows.flatMap((row) => {
    const { x, width, top, bottom } = row.getBoundingClientRect();
    const y = Math.max(top, sight.top);
    const height = Math.min(bottom, sight.bottom) - y;
    const selected = row.ariaPressed === "true";
    return height > 0 ? [{ id: row.dataset.archive, x, y, width, height, selected }] : [];
  });
  const news = JSON.stringify([IosSystemIntegration.revision, archives]);
  if (news === lastReport) return;
  lastReport = news;
  void IosSystemIntegration.invoke("visibleArchives", { archives });
}
