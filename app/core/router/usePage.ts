import { createContext, useContext, useEffect, useId } from "react";
import type { Page } from "./Page.ts";

export const CurrentPage = createContext<Page | undefined>(undefined);

/** The open page, dialog or sheet around the caller. */
export function usePage(): Page {
  const page = useContext(CurrentPage);
  if (!page) throw new Error("usePage works inside an open page only");
  return page;
}

/** The state of a view on the page around it: made once, disposed when the page leaves the stack. */
export function usePageState<State extends object>(make: (page: Page) => State): State {
  const page = usePage();
  return page.keep(useId(), () => make(page));
}

/** Answers back requests in place of closing the page, as long as the handler is given. */
export function useBackHandler(handler: (() => unknown) | undefined) {
  const page = usePage();
  useEffect(() => {
    page.onBack = handler;
    return () => {
      if (page.onBack === handler) page.onBack = undefined;
    };
  }, [page, handler]);
}
