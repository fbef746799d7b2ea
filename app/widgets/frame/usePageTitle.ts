import { useContext, useLayoutEffect } from "react";
import { usePage } from "#app/core/router/usePage.ts";
import { VozPageChromeVisibility } from "../voz/VozPageChrome.ts";

/** Names the page for the browser's tab and history, and for those who hear where they are. */
export function usePageTitle(title: string | undefined) {
  const page = usePage();
  const isInSight = useContext(VozPageChromeVisibility);
  useLayoutEffect(() => {
    if (isInSight) page.title = title;
  }, [page, isInSight, title]);
}
