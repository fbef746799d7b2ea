/**
 * Small texts that outlive a reload of this tab and go with it, unseen by any other one. They are there at once: a page
 * that is left has no time to wait.
 */
export interface Tab {
  text(key: string): string | undefined;
  setText(key: string, value: string): void;
  remove(key: string): void;
}

export const tab: Tab = {
  text: (key) => sessionStorage.getItem(key) ?? undefined,
  setText: (key, value) => sessionStorage.setItem(key, value),
  remove: (key) => sessionStorage.removeItem(key),
};
