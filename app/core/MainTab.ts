/** What the page of one of the four main tabs hands to the main page: how it is refreshed, shown and searched. */
export interface MainTab {
  refresh?: () => unknown;
  /** Told when the tab comes into sight or goes out of it. */
  visibility?: (visible: boolean) => unknown;
  /** Applies a search that came from outside. */
  search?: (query: string) => unknown;
}
