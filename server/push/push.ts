import { Hono } from "hono";
import { PhoneInfo } from "#contract/push.ts";
import { member, sessionOf } from "../account/sessions.ts";
import { ok } from "../answer.ts";
import { input } from "../input.ts";
import type { Env } from "../Services.ts";
import { sql } from "../store/sql.ts";
import { keysOf } from "./keysOf.ts";

/** Where messages go that are to arrive while the app is closed. */
export const push = new Hono<Env>()
  // The relays want to know who sends, so without a public address there is no push.
  .get("/app/push/key", async (c) => ok<string>(c, c.var.origin ? (await keysOf(c.var.store)).publicKey : null))
  .post("/member/info/phoneInfo", member, input(PhoneInfo), async (c) => {
    const { cid } = c.var.input;
    if (cid) {
      await c.var.store.write(
        sql`insert or replace into push (session, client, script) values (${sessionOf(c)}, ${cid}, ${c.var.script})`,
      );
    }
    return ok(c);
  });
