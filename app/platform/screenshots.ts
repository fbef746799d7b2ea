import type { Cancel } from "./clock.ts";

/** Tells of every screenshot that the user takes while the app is in front. */
export interface Screenshots {
  onTaken(listener: () => void): Cancel;
}

/** A browser never learns of one. */
export const screenshots: Screenshots = { onTaken: () => () => {} };
