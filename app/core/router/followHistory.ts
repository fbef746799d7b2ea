import { autorun } from "mobx";
import type { Navigator } from "./Navigator.ts";
import type { Page } from "./Page.ts";

/** What one entry of the browser's history remembers: the names of the open pages, the one in front last. */
interface Entry {
  pages: (string | null)[];
}

const pagesOf = (state: unknown): Entry["pages"] | undefined => {
  const pages = (state as Entry | null)?.pages;
  return Array.isArray(pages) ? pages.map((name) => (typeof name === "string" ? name : null)) : undefined;
};

const APP = "Tesmir";

/** What the browser's tab, its bookmarks and its list of visited pages say of the one in front. */
function name(page: Page | undefined) {
  const { title = APP } = page ?? {};
  document.title = title === APP ? APP : `${title} - ${APP}`;
}

/**
 * Opens the pages that the address asks for, and from then on keeps one entry of the browser's history for each
 * open page, above a first entry without a page: arriving there is a back request to the app's first page.
 * Going back in the history takes effect late, so nothing else is written until the browser has answered.
 */
export function followHistory(navigator: Navigator) {
  let depth: number;
  let waiting = false;

  const entry = (to: number): Entry => ({
    pages: navigator.stack.slice(0, to + 1).map((page) => page.name ?? null),
  });

  const follow = () => {
    const wanted = navigator.stack.length - 1;
    // Read here, so that a page replaced by another one is followed too.
    const address = navigator.currentRoute;
    if (waiting) return;
    if (depth === wanted) history.replaceState(entry(depth), "", address);
    while (depth < wanted) {
      depth++;
      history.pushState(entry(depth), "", depth === wanted ? address : navigator.stack[depth]?.name);
    }
    if (depth > wanted) {
      waiting = true;
      history.go(wanted - depth);
    }
  };

  /** The browser went to another entry: closes the pages above it, or opens again those that were closed. */
  const goTo = (pages: Entry["pages"]) => {
    for (const name of pages.slice(navigator.stack.length))
      if (name && navigator.knows(name)) void navigator.push(name);
    let open = Number.POSITIVE_INFINITY;
    while (navigator.stack.length > pages.length && navigator.stack.length < open) {
      open = navigator.stack.length;
      navigator.back();
    }
  };

  const arrive = ({ state }: PopStateEvent) => {
    const pages = pagesOf(state) ?? [];
    depth = pages.length - 1;
    if (!waiting) {
      waiting = true;
      goTo(pages);
    }
    waiting = false;
    follow();
  };
  addEventListener("popstate", arrive);

  const remembered = pagesOf(history.state);
  if (remembered?.length) {
    depth = remembered.length - 1;
    for (const name of remembered) if (name && navigator.knows(name)) void navigator.push(name);
  } else {
    // A link from outside has been read. If it stayed, every reload would read it again.
    const isLink = new URLSearchParams(location.search).has("host");
    const asked = location.pathname + (isLink ? "" : location.search);
    const first = location.pathname === "/" ? asked : "/";
    history.replaceState({ pages: [] } satisfies Entry, "", first);
    depth = -1;
    void navigator.push(first);
    if (first !== asked && navigator.knows(asked)) void navigator.push(asked);
  }
  const stops = [autorun(follow), autorun(() => name(navigator.stack.findLast(({ kind }) => kind === "page")))];
  return () => {
    for (const stop of stops) stop();
    removeEventListener("popstate", arrive);
  };
}
