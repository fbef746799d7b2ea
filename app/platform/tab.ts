/**
 * Small texts that outlive a reload of this tab and go with it, unseen by any other one. They are there at once: a page
 * that is left has no time to wait.
 */
export interface Tab {
  text(key: string): string | undefined;
  setText(key: string, value: string): void;
  remove(key: string): void;
}

/** What the browser has no room for lasts until the reload. */
const unkept = new Map<string, string>();

export const tab: Tab = {
  text: (key) => unkept.get(key) ?? sessionStorage.getItem(key) ?? undefined,
  setText(key, value) {
    tab.remove(key);
    try {
      sessionStorage.setItem(key, value);
    } catch {
      unkept.set(key, value);
    }
  },
  remove(key) {
    unkept.delete(key);
    sessionStorage.removeItem(key);
  },
};
