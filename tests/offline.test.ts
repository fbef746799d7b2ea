import { expect, test } from "vitest";
import { agree, logIn, openApp, openServer } from "./openApp.ts";

test("without its server the app stays usable and says what is wrong, and recovers by itself", async () => {
  const first = await openServer();
  const page = await openApp(first.url);
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  const offline = page.getByRole("status").filter({ hasText: "网络连接失败，请检查网络设置" });
  const retry = page.getByRole("button", { name: "重新加载" }).last();
  // As if nothing had been fetched ahead: these pages come when they are first opened.
  await page.route(/Gongchuang|TipPage/, (route) => route.abort());
  await agree(page);
  await first.close();

  for (const name of ["档案", "发现", "我的"]) {
    await tab(name).click();
    expect(await tab(name).getAttribute("aria-current")).toBe("page");
  }
  await offline.waitFor();
  await page.getByRole("button", { name: "共创命理师" }).click();
  await retry.waitFor();
  await page.getByRole("button", { name: "返回" }).click();
  await page.getByRole("button", { name: "打赏支持" }).click();
  await retry.waitFor();

  await page.unrouteAll();
  const { codes } = await openServer({ port: Number(new URL(first.url).port) });
  await page.getByRole("heading", { name: "打赏支持" }).waitFor();
  await offline.waitFor({ state: "hidden" });
  await page.getByRole("button", { name: "返回" }).click();
  await logIn(page, codes, "13800000005");
  await page.getByRole("button", { name: /^用户\d{4}/ }).waitFor();
});
