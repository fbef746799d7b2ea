import { existsSync, mkdtempSync, readFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { extname, join } from "node:path";
import { type BrowserContext, chromium } from "playwright";
import { build } from "vite";
import { afterAll, expect, test } from "vitest";
import { findChromium } from "../tools/findChromium.ts";
import { agree, logIn, openServer } from "./openApp.ts";

const types: Record<string, string> = {
  ...{ ".html": "text/html", ".js": "text/javascript", ".css": "text/css", ".json": "application/json" },
  ...{ ".svg": "image/svg+xml", ".png": "image/png", ".woff2": "font/woff2" },
};

/** Serves the built app as Capacitor does on a phone: at http://localhost, beside a native side that writes down its calls. */
async function imitateWebView(context: BrowserContext, folder: string) {
  await context.route("http://localhost/**", (route) => {
    const path = decodeURIComponent(new URL(route.request().url()).pathname);
    const file = `${folder}${extname(path) ? path : "/index.html"}`;
    if (!existsSync(file)) return route.fulfill({ status: 404 });
    return route.fulfill({ body: readFileSync(file), contentType: types[extname(file)] ?? "" });
  });
  await context.addInitScript(() => {
    if (location.origin !== "http://localhost") return;
    const stored = (key: string) => `native ${key}`;
    type Call = (options: { key: string; value: string }) => unknown;
    const native: Record<string, Record<string, Call>> = {
      Preferences: {
        get: ({ key }) => ({ value: localStorage.getItem(stored(key)) }),
        set: ({ key, value }) => localStorage.setItem(stored(key), value),
        remove: ({ key }) => localStorage.removeItem(stored(key)),
      },
      App: { getLaunchUrl: () => undefined, exitApp: () => {}, addListener: () => {} },
      Media: { createAlbum: () => {}, getAlbumsPath: () => ({ path: "/media" }), savePhoto: () => {} },
    };
    const calls: unknown[] = [];
    Object.assign(globalThis, {
      calls,
      androidBridge: {},
      Capacitor: {
        PluginHeaders: Object.entries(native).map(([name, methods]) => ({
          name,
          methods: Object.keys(methods).map((method) => ({ name: method, rtype: "promise" })),
        })),
        async nativePromise(plugin: string, method: string, options: never) {
          if (plugin !== "Preferences") calls.push([method, options]);
          return native[plugin]?.[method]?.(options);
        },
      },
    });
  });
}

const closing: (() => Promise<unknown>)[] = [];
afterAll(() => Promise.all(closing.map((close) => close())));

test("inside an Android app a login lasts, agreements open, pictures reach the album, and the back key ends it", async () => {
  const server = await openServer();
  const folder = join(mkdtempSync(join(tmpdir(), "tesmir-android-")), "dist");
  process.env.VITE_API_HOST = server.url;
  await build({ logLevel: "error", build: { outDir: folder } });
  delete process.env.VITE_API_HOST;

  // Whether a phone's web view asks too before it reaches the local network is not known.
  const args = ["--disable-features=LocalNetworkAccessChecks"];
  const browser = await chromium.launch({ executablePath: findChromium() ?? "", args });
  closing.push(() => browser.close());
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, locale: "zh-CN" });
  context.setDefaultTimeout(10_000);
  await imitateWebView(context, folder);
  const page = await context.newPage();
  const calls = (name: string) =>
    page.evaluate(
      (name) => (globalThis as never as { calls: [string, object][] }).calls.filter(([method]) => method === name),
      name,
    );
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  await page.goto("http://localhost/");
  await agree(page);
  await tab("我的").click();
  await logIn(page, server.codes, "13800000031");
  await page.reload();
  await tab("我的").click();
  await page.getByRole("button", { name: /^用户\d{4}/ }).waitFor();

  await page.getByRole("button", { name: "关于我们" }).click();
  await page.getByRole("button", { name: "隐私协议" }).click();
  await page.frameLocator("iframe").getByRole("heading", { name: "隐私政策" }).waitFor();
  for (const name of ["隐私协议", "关于我们"]) {
    await page.goBack();
    await page.getByRole("button", { name }).waitFor();
  }

  await tab("排盘").click();
  await page.getByRole("button", { name: "更多" }).click();
  await page.getByRole("button", { name: "邀请填写" }).click();
  await page.getByRole("button", { name: "保存图片" }).click();
  await page.getByText("已保存到相册").waitFor();
  const [[, photo] = []] = await calls("savePhoto");
  expect(photo).toMatchObject({ albumIdentifier: "/media/Qelvo", path: expect.stringMatching(/^data:image\/png;/) });
  await page.getByRole("dialog", { name: "分享" }).waitFor({ state: "detached" });

  await page.goBack();
  await page.getByText("再按一次退出应用").waitFor();
  await page.goBack();
  await expect.poll(() => calls("exitApp")).toHaveLength(1);
});
