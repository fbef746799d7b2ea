import type { Context } from "hono";
import { type Envelope, GONE } from "#contract/HttpResult.ts";

export const ok = <Answer = unknown>(c: Context, data: Answer | null = null, msg = "") =>
  c.json({ code: 200, success: true, msg, data } satisfies Envelope);

export interface Refusal {
  readonly msg: string;
  readonly code: number;
}

/** What was asked for does not exist any more. Pages tell this from every other refusal. */
export const gone = (msg: string): Refusal => ({ msg, code: GONE });

/** What the user asked for did not happen, and the reason tells them why. */
export const refuse = (c: Context, reason: string | Refusal, code = 400) =>
  c.json({
    ...(typeof reason === "string" ? { msg: reason, code } : reason),
    success: false,
    data: null,
  } satisfies Envelope);
