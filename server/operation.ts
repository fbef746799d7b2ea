import { Hono } from "hono";
import { ok } from "./answer.ts";
import type { Env } from "./Services.ts";

/** What an operator of many servers would fill: here nobody sells, appoints, counts visits or ships updates. */
export const operation = new Hono<Env>()
  .get("/app/upgrade/check", (c) => ok(c, { needUpdate: false }))
  .post("/statistics/action", (c) => ok(c))
  .get("/member/archive/detailPageEnterRecord", (c) => ok(c))
  .get("/payment/tip-products", (c) => ok(c, []))
  .get("/sizhu/gongchuang", (c) => ok(c, []));
