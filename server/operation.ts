import { Hono } from "hono";
import type { GongchuangTeacher, UpgradeCheck } from "#contract/operation.ts";
import type { TipProduct } from "#contract/payment.ts";
import { ok } from "./answer.ts";
import type { Env } from "./Services.ts";

/** What an operator of many servers would fill: here nobody sells, appoints, counts visits or ships updates. */
export const operation = new Hono<Env>()
  .get("/app/upgrade/check", (c) => ok<UpgradeCheck>(c, { needUpdate: false }))
  .post("/statistics/action", (c) => ok(c))
  .get("/member/archive/detailPageEnterRecord", (c) => ok(c))
  .get("/payment/tip-products", (c) => ok<TipProduct[]>(c, []))
  .get("/sizhu/gongchuang", (c) => ok<GongchuangTeacher[]>(c, []));
