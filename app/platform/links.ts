import type { Cancel } from "./clock.ts";

/** Links from outside that ask the app to show something. */
export interface Links {
  /** The one that started the app. */
  first(): Promise<string | undefined>;
  /** Those that arrive while it runs. */
  onLink(listener: (link: string) => void): Cancel;
}

/** In a browser every link starts the app anew, at its own address. */
export const links: Links = {
  first: async () => firstAddress,
  onLink: () => () => {},
};

// Kept before the router rewrites it.
const firstAddress = globalThis.location?.href;
