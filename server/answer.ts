import type { Context } from "hono";
import type { HttpResult } from "#contract/HttpResult.ts";
import { inScript, readsTraditional } from "./script.ts";

export const ok = (c: Context, data: unknown = null) =>
  c.json({ code: 200, success: true, msg: "", data } satisfies HttpResult);

/** What the user asked for did not happen, and `reason` tells them why. */
export async function refuse(c: Context, reason: string, code = 400) {
  const msg = await inScript(readsTraditional(c.req.header("Accept-Language")), reason);
  return c.json({ code, success: false, msg, data: null } satisfies HttpResult);
}
