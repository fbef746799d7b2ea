import { createHash, randomBytes } from "node:crypto";
import type { HonoRequest } from "hono";
import { createMiddleware } from "hono/factory";
import { refuse } from "./answer.ts";
import type { Env, Services } from "./Services.ts";
import { sql } from "./sql.ts";

/** Only the digest is stored, so a copy of the database opens no account. */
export const digestOf = (sessionId: string) => createHash("sha256").update(sessionId).digest("base64url");

export const newSessionId = () => randomBytes(32).toString("base64url");

const unusedSessionEnds = 180 * 24 * 3600_000;

/** Who is asking, or undefined when nobody is logged in. */
export async function visitor(c: { req: HonoRequest; var: Services }): Promise<number | undefined> {
  const sessionId = c.req.header("sessionId");
  if (!sessionId) return undefined;
  const { rows } = await c.var.store.execute(
    sql`select member from session where digest = ${digestOf(sessionId)} and active > ${c.var.now() - unusedSessionEnds}`,
  );
  return rows[0] && Number(rows[0].member);
}

/** Lets only members pass. Without it in its path, a function has no `c.var.member`. */
export const member = createMiddleware<Env & { Variables: { member: number } }>(async (c, next) => {
  const id = await visitor(c);
  if (id === undefined) return refuse(c, "登录已过期，请重新登录", 403);
  c.set("member", id);
  return next();
});
