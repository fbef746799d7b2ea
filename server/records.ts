import { Hono } from "hono";
import { ok } from "./answer.ts";
import type { Env } from "./Services.ts";
import { visitor } from "./sessions.ts";

export const records = new Hono<Env>().get("/member/archive/hasBenRen", async (c) =>
  ok(c, { isLogin: (await visitor(c)) === undefined ? 0 : 1, hasBenRen: 0, hasArchive: 0, archiveId: "" }),
);
