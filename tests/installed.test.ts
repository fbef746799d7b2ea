import { cpSync, mkdtempSync, readdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { serve } from "@hono/node-server";
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { appFiles } from "#server/appFiles.ts";
import { paint } from "../tools/pictures.ts";
import { agree, openApp, openFirstChart, openServer, withWorker } from "./openApp.ts";

/** Once the worker has every file that the page has loaded, also those from before there was a worker, and these. */
const keepsFiles = (page: Page, others: readonly string[] = []) =>
  expect
    .poll(
      () =>
        page.evaluate(async (others) => {
          const loaded = performance.getEntriesByType("resource").map(({ name }) => name);
          const files = [...loaded.filter((name) => /\/(hashed|assets)\//.test(name)), ...others];
          const kept = await Promise.all(files.map((name) => globalThis.caches.match(name, { ignoreVary: true })));
          return files.filter((_, place) => !kept[place]);
        }, others),
      { timeout: 200_000 },
    )
    .toEqual([]);
/** A phone turns dark by itself, also without a network. */
const picturesOfBothModes = [...paint().keys()].filter((path) => !path.includes("/theme/")).map((path) => `/${path}`);
/** Browsers forget what they have loaded when a phone runs out of room. */
const forgetLoaded = async (page: Page) => (await page.context().newCDPSession(page)).send("Network.clearBrowserCache");

async function choosePlace(page: Page) {
  await page.getByRole("button", { name: /^出生地点/ }).click();
  await page.getByText("北京市", { exact: true }).waitFor();
}

test("after the first visit the app starts without its server", async () => {
  const server = await openServer();
  const page = await openFirstChart(server, withWorker);
  await keepsFiles(page, picturesOfBothModes);
  await server.close();

  const later = await page.context().newPage();
  await forgetLoaded(later);
  await later.goto(`${server.url}/detail?archiveId=1`);
  await later.getByRole("status").filter({ hasText: "网络连接失败" }).waitFor();
  await later.goto(server.url);
  await later.getByRole("button", { name: /^开始排盘/ }).waitFor();
  expect((await later.locator("body").innerText()).match(/[甲乙丙丁戊己庚辛壬癸]/g)?.length).toBeGreaterThan(3);
  await choosePlace(later);
});

test("the icon leads to one's own charts", async () => {
  const server = await openServer();
  const page = await openFirstChart(server);
  const { shortcuts } = await (await page.request.get(`${server.url}/app.webmanifest`)).json();
  const shows: Record<string, string> = { 我的八字: "年柱", 我的紫微: "命宫", 今日能量: "能量" };
  for (const { name, url } of shortcuts) {
    await page.goto(server.url + url);
    await page
      .getByText(shows[name] ?? "", { exact: false })
      .locator("visible=true")
      .first()
      .waitFor();
    await page.waitForURL(name === "今日能量" ? /energy/ : /detail\?archiveId=1/);
  }
});

test("what a page sends while it closes arrives", async () => {
  const arrived: string[] = [];
  const files = appFiles("dist");
  const server = serve({
    port: 0,
    hostname: "127.0.0.1",
    fetch: async (request) => {
      if (request.url.endsWith("/last")) arrived.push(await request.text());
      return files.fetch(request);
    },
  });
  await new Promise((resolve) => server.once("listening", resolve));
  const page = await openApp(`http://127.0.0.1:${(server.address() as AddressInfo).port}`, withWorker);
  await agree(page);
  await keepsFiles(page);
  await page.addInitScript(() => {
    const visit = `${Number(sessionStorage.getItem("visit")) + 1}`;
    sessionStorage.setItem("visit", visit);
    addEventListener("pagehide", () => void fetch("/last", { method: "POST", body: visit, keepalive: true }));
  });
  for (const _ of Array(9)) await page.reload();
  // On a busy machine one of a hundred is lost; without the worker's help it is most of them.
  await expect.poll(() => new Set(arrived).size).toBeGreaterThan(5);
  server.close();
});

test("a page goes on under a new build, and the next start has the new one, also without a network", async () => {
  const folder = mkdtempSync(join(tmpdir(), "tesmir-build-"));
  cpSync("dist", folder, { recursive: true });
  const server = serve({ fetch: appFiles(folder).fetch, port: 0, hostname: "127.0.0.1" });
  await new Promise((resolve) => server.once("listening", resolve));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const page = await openApp(url, withWorker);
  await agree(page);
  await keepsFiles(page);

  // Every build names its first file anew.
  const start = join(folder, "index.html");
  const file = /hashed\/(index-[^"]+)\.js/.exec(readFileSync(start, "utf8"))?.[1] ?? "";
  for (const name of readdirSync(join(folder, "hashed")).filter((name) => name.startsWith(file)))
    renameSync(join(folder, "hashed", name), join(folder, "hashed", name.replace(file, "index-new")));
  writeFileSync(start, readFileSync(start, "utf8").replace(file, "index-new"));

  await page.getByRole("navigation").getByRole("button", { name: "我的" }).click();
  await page.getByRole("button", { name: "设置" }).click();
  await page.goto(url);
  expect(await page.content()).toContain("index-new");
  await choosePlace(page);
  const isNextReady = async () => Boolean((await navigator.serviceWorker.getRegistration())?.waiting);
  await expect.poll(() => page.evaluate(isNextReady)).toBe(true);

  const context = page.context();
  await forgetLoaded(page);
  server.close();
  await page.close();
  // The new worker begins while no window is open: one that follows at once would keep the old one at work.
  const workerOfNextStart = async () => {
    for (const open of context.pages()) await open.close();
    const next = await context.newPage();
    await next.goto(url);
    return next.evaluate(() => navigator.serviceWorker.controller?.scriptURL);
  };
  await expect.poll(workerOfNextStart, { interval: 1000 }).toContain("index-new");
  const [next] = context.pages();
  if (next) await choosePlace(next);
});
