import type { NavigatorObserver } from "./Navigator.ts";

/** What was closed last: after a page, whoever is in front again may have new data to load; after a dialog not. */
export const NamedRouteTracker = {
  lastPopWasNamedRoute: false,
  lastPoppedRouteName: undefined as string | undefined,
  /** Whether it was the login page, which refreshes what lies below it on its own. */
  wasLastPoppedRoute: (): boolean => NamedRouteTracker.lastPoppedRouteName?.split("?")[0] === "/login",
};

/** Stands before `routeObserver`, so that a page that is told of a closed one can ask here which it was. */
export const namedRouteObserver: NavigatorObserver = {
  didPop({ name }) {
    NamedRouteTracker.lastPopWasNamedRoute = Boolean(name);
    NamedRouteTracker.lastPoppedRouteName = name;
  },
};
