import { createMiddleware } from "hono/factory";
import type { z } from "#contract/zod.ts";
import { refuse } from "./answer.ts";

/**
 * Reads the query of a GET or the JSON body of any other method into `c.var.input`.
 * What does not fit is refused in the words of the schema.
 */
export const input = <Schema extends z.ZodType>(schema: Schema) =>
  createMiddleware<{ Variables: { input: z.output<Schema> } }>(async (c, next) => {
    const given = c.req.method === "GET" ? c.req.query() : await c.req.json().catch(() => undefined);
    const read = schema.safeParse(given, { error: () => "请求内容有误" });
    if (!read.success) return refuse(c, read.error.issues[0]?.message ?? "");
    c.set("input", read.data);
    return next();
  });
