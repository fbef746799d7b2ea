import { Hono } from "hono";
import { birthOfMoment } from "#contract/moment.ts";
import { TaiyiListRequest, TaiyiReadingRequest, TaiyiStartRequest, TaiyiTextRequest } from "#contract/taiyi.ts";
import { minuteAt, timeOfMinute } from "#engines/bazi/index.ts";
import { taiyiChart } from "#engines/taiyi/index.ts";
import { member } from "../account/sessions.ts";
import { gone, ok, refuse } from "../answer.ts";
import { input } from "../input.ts";
import type { Env } from "../Services.ts";
import { readingOf } from "./readingOf.ts";
import { addTaiyi, findTaiyi, keepTexts, listTaiyi, removeTaiyi } from "./records.ts";

const noRecord = gone("记录不存在或已删除");

/** Moments that a member has charted. The device charts them; the server says what there is to say. */
export const taiyi = new Hono<Env>()
  .post("/member/taiyi/start", member, input(TaiyiStartRequest), async (c) => {
    const id = await addTaiyi(c.var, c.var.input);
    return id === undefined ? refuse(c, "排盘时间有误，请重新选择") : ok(c, id);
  })
  .get("/member/taiyi/list", member, input(TaiyiListRequest), async (c) => ok(c, await listTaiyi(c.var, c.var.input)))
  .get("/member/taiyi/:id{\\d+}", member, async (c) => {
    const record = await findTaiyi(c.var, c.req.param("id"));
    return record ? ok(c, record) : refuse(c, noRecord);
  })
  .get("/member/taiyi/:id{\\d+}/reading", member, input(TaiyiReadingRequest), async (c) => {
    const record = await findTaiyi(c.var, c.req.param("id"));
    if (!record) return refuse(c, noRecord);
    const { offsetHour, ...chosen } = c.var.input;
    const method = { ...chosen, ziShiWeiMing: record.ziShiWeiMing };
    const today = timeOfMinute(minuteAt(c.var.now()));
    return ok(c, readingOf(taiyiChart(birthOfMoment(record), method, today, offsetHour), c.var.script));
  })
  .post("/member/taiyi/update/:id{\\d+}", member, input(TaiyiTextRequest), async (c) =>
    (await keepTexts(c.var, c.req.param("id"), c.var.input)) ? ok(c) : refuse(c, noRecord),
  )
  .delete("/member/taiyi/:id{\\d+}", member, async (c) =>
    (await removeTaiyi(c.var, c.req.param("id"))) ? ok(c) : refuse(c, noRecord),
  )
  .get("/member/taiyi/delete/:id{\\d+}", member, async (c) =>
    (await removeTaiyi(c.var, c.req.param("id"))) ? ok(c) : refuse(c, noRecord),
  );
