import { Hono } from "hono";
import { type GongchuangTeacher, type UpgradeCheck, UpgradeRequest } from "#contract/operation.ts";
import type { TipProduct } from "#contract/payment.ts";
import { release } from "#contract/release.ts";
import { ok } from "./answer.ts";
import { input } from "./input.ts";
import type { Env } from "./Services.ts";
import { inScript } from "./script/toTraditional.ts";

/** What an operator of many servers would fill: here nobody sells, appoints, counts visits or asks for reviews. */
export const operation = new Hono<Env>()
  .get("/app/upgrade/check", input(UpgradeRequest), (c) => {
    const { platform, versionCode } = c.var.input;
    return ok<UpgradeCheck>(c, {
      // Pages are renewed by loading them anew. There is no package for phones.
      needUpdate: platform === "web" && versionCode < release.build,
      forceUpdate: false,
      latestVersion: release.version,
      content: inScript(c.var.script, release.notes.join("\n")),
      ...{ downloadUrl: "", sha256: "", pkgName: "" },
    });
  })
  // No store asks for reviews of an app that comes from here.
  .get("/app/review/popup/canPopup", (c) => ok(c, false))
  .post("/app/review/popup/record", (c) => ok(c))
  .post("/statistics/action", (c) => ok(c))
  .get("/member/archive/detailPageEnterRecord", (c) => ok(c))
  .get("/payment/tip-products", (c) => ok<TipProduct[]>(c, []))
  .get("/sizhu/gongchuang", (c) => ok<GongchuangTeacher[]>(c, []));
