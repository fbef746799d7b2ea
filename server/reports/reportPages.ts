import { readFile } from "node:fs/promises";
import { type Context, Hono } from "hono";
import { charted } from "../bazi/readChart.ts";
import { personOf } from "../readings/Person.ts";
import type { Services } from "../Services.ts";
import { scriptOf } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import { settingsOf } from "../settings.ts";
import { nextTurn, Turns } from "../Turns.ts";
import { reportKinds } from "./kinds.ts";
import { recordOf } from "./links.ts";
import { reportHtml } from "./reportHtml.tsx";

/** Whoever has a link may ask again and again: a member's reports are written one after the other. */
const turns = new Turns(1);

const read = (name: string) => readFile(new URL(name, import.meta.url), "utf8");

/** The reports themselves, for whoever has the word in their address. */
export const reportPages = (services: Services) =>
  new Hono()
    .get("/report.css", async (c) => c.body(await read("report.css"), 200, { "Content-Type": "text/css" }))
    .get("/report/:path", async (c) => {
      const kind = reportKinds.find(({ path }) => path === c.req.param("path"));
      const found = await recordOf(services, c.req.query("archiveId") ?? "");
      // Also what the page says of somebody must not stay in a cache.
      c.header("Cache-Control", "no-store");
      const script = scriptAsked(c);
      if (!kind || !found) return c.html(inScript(script, notice("档案不存在或已删除")), 404);
      const { record, member } = found;
      if (turns.isFull(member)) return c.html(inScript(script, notice("打开的人太多，请稍后再试")), 503);
      return turns.take(member, async () => {
        await nextTurn(member);
        const config = await settingsOf({ ...services, script, member, ahead: 0 });
        const now = services.now();
        const person = personOf(charted(record, config), true, now);
        return c.html(reportHtml(kind, { person, now }, script, c.req.query("embed") === "app"));
      });
    })
    .onError((error, c) => {
      // The address carries the word that opens the report.
      console.error(c.req.path, error);
      return c.html(inScript(scriptAsked(c), notice("服务器暂时不可用，请稍后重试")), 500);
    });

/** Without the app's word for it, the browser's language decides. */
const scriptAsked = (c: Context) => {
  const asked = c.req.query("script");
  return asked === "hant" || asked === "hans" ? asked : scriptOf(c);
};

const notice = (text: string) =>
  `<!doctype html><html lang="zh-Hans"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>专属报告</title><link rel="icon" href="/assets/logo.svg" type="image/svg+xml"><link rel="stylesheet" href="/report.css"></head><body><main class="missing"><p>${text}</p></main></body></html>`;
