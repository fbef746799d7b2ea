import type { Cancel } from "./clock.ts";

/** Links from outside that ask the app to show something, and those that lead out of it. */
export interface Links {
  /** The one that started the app. */
  first(): Promise<string | undefined>;
  /** Those that arrive while it runs. */
  onLink(listener: (link: string) => void): Cancel;
  /** Leaves it to the device what opens: the browser, a store, another app. Answers whether anything did. */
  open(url: string): Promise<boolean>;
}

/** In a browser a link starts the app anew, at its own address. Only that of a notification may find it open. */
export const links: Links = {
  first: async () => firstAddress,
  onLink(listener) {
    const hear = ({ data }: MessageEvent<string>) => listener(new URL(data, location.href).href);
    navigator.serviceWorker?.addEventListener("message", hear);
    return () => navigator.serviceWorker?.removeEventListener("message", hear);
  },
  async open(url) {
    const opened = window.open(url, "_blank");
    // The foreign page must not steer the app; "noopener" would hide whether there is one.
    if (opened) opened.opener = null;
    return opened !== null;
  },
};

// Kept before the router rewrites it.
const firstAddress = globalThis.location?.href;
