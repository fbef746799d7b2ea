import type { Context } from "hono";
import type { HttpResult } from "#contract/HttpResult.ts";

export const ok = (c: Context, data: unknown = null) =>
  c.json({ code: 200, success: true, msg: "", data } satisfies HttpResult);

/** What the user asked for did not happen, and `msg` tells them why. */
export const refuse = (c: Context, msg: string, code = 400) =>
  c.json({ code, success: false, msg, data: null } satisfies HttpResult);
