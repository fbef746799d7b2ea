import type { NavigatorObserver } from "./Navigator.ts";
import type { Page } from "./Page.ts";

interface RouteAware {
  /** The page above was closed; this one is in front again. */
  didPopNext?(): void;
  /** Another page was opened above. */
  didPushNext?(): void;
}

class RouteObserver implements NavigatorObserver {
  private readonly subscribers = new Map<Page, Set<RouteAware>>();

  /** Tells a part of a page when that page is covered and uncovered; returns how to stop it. */
  subscribe(page: Page, aware: RouteAware): () => void {
    const parts = this.subscribers.get(page) ?? new Set();
    this.subscribers.set(page, parts.add(aware));
    return () => {
      parts.delete(aware);
      if (!parts.size) this.subscribers.delete(page);
    };
  }

  didPush(_page: Page, previous: Page | undefined) {
    for (const part of this.partsOf(previous)) part.didPushNext?.();
  }

  didPop(_page: Page, previous: Page | undefined) {
    for (const part of this.partsOf(previous)) part.didPopNext?.();
  }

  private partsOf(page: Page | undefined): RouteAware[] {
    return page ? [...(this.subscribers.get(page) ?? [])] : [];
  }
}

export const routeObserver = new RouteObserver();
