import type { Context } from "hono";

export type Script = "hans" | "hant";

/** The script that whoever asks reads, be it in the app or in a browser. */
export const scriptOf = (c: Context): Script =>
  /^zh-(hant|tw|hk|mo)/i.test(c.req.header("Accept-Language") ?? "") ? "hant" : "hans";
