import type { Context } from "hono";
import { bodyLimit } from "hono/body-limit";
import { createMiddleware } from "hono/factory";
import type { z } from "#contract/zod.ts";
import { refuse } from "./answer.ts";

/** No request is longer, */
export const LONGEST = 100_000;
/** but for births by the hundred and pictures: these paths read them from members alone, up to limits of their own. */
export const SENT_MUCH = ["/member/archive/batchSave", "/member/archive/import/recognize"];

/** What is longer is refused before it fills the memory. */
export const bodyUpTo = (bytes: number) =>
  bodyLimit({ maxSize: bytes, onError: (c) => refuse(c, "内容过大，无法保存") });

/**
 * Reads the query of a GET or the JSON body of any other method into `c.var.input`.
 * What does not fit is refused in the words of the schema.
 */
export const input = <Schema extends z.ZodType>(schema: Schema) =>
  reader(schema, (c) => (c.req.method === "GET" ? c.req.query() : body(c)));

/** The same where a value may stand in the address or in the body. */
export const queryOrBody = <Schema extends z.ZodType>(schema: Schema) =>
  reader(schema, async (c) => Object.assign(c.req.query(), await body(c)));

const body = (c: Context): Promise<unknown> => c.req.json().catch(() => undefined);

const reader = <Schema extends z.ZodType>(schema: Schema, given: (c: Context) => unknown) =>
  createMiddleware<{ Variables: { input: z.output<Schema> } }>(async (c, next) => {
    const read = schema.safeParse(await given(c), { error: () => "请求内容有误" });
    if (!read.success) return refuse(c, read.error.issues[0]?.message ?? "");
    c.set("input", read.data);
    return next();
  });
