import { Hono } from "hono";
import { LiuyaoListRequest, LiuyaoNoteRequest, LiuyaoStartRequest } from "#contract/liuyao.ts";
import { member } from "../account/sessions.ts";
import { gone, ok, refuse } from "../answer.ts";
import { input, queryOrBody } from "../input.ts";
import type { Env } from "../Services.ts";
import { settingsOf } from "../settings.ts";
import { addCast, findCast, keepNote, listCasts, removeCast } from "./casts.ts";
import { detailOf } from "./detailOf.ts";

const noCast = gone("记录不存在或已删除");

/** Casts that a member keeps. The device casts them; the server charts their time and quotes the old books. */
export const liuyao = new Hono<Env>()
  .post("/member/liuyao/start", member, input(LiuyaoStartRequest), async (c) => {
    const id = await addCast(c.var, c.var.input);
    return id === undefined ? refuse(c, "起卦时间有误，请重新选择") : ok(c, String(id));
  })
  .get("/member/liuyao/list", member, input(LiuyaoListRequest), async (c) => ok(c, await listCasts(c.var, c.var.input)))
  .get("/member/liuyao/:id{\\d+}", member, async (c) => {
    const cast = await findCast(c.var, c.req.param("id"));
    return cast ? ok(c, detailOf(cast, await settingsOf(c.var), c.var.script)) : refuse(c, noCast);
  })
  .post("/member/liuyao/note/:id{\\d+}", member, queryOrBody(LiuyaoNoteRequest), async (c) =>
    (await keepNote(c.var, c.req.param("id"), c.var.input.note)) ? ok(c) : refuse(c, noCast),
  )
  .delete("/member/liuyao/:id{\\d+}", member, async (c) =>
    (await removeCast(c.var, c.req.param("id"))) ? ok(c) : refuse(c, noCast),
  )
  .get("/member/liuyao/delete/:id{\\d+}", member, async (c) =>
    (await removeCast(c.var, c.req.param("id"))) ? ok(c) : refuse(c, noCast),
  );
