import { expect, test } from "vitest";
import { AppRoutes } from "#app/shell/AppRoutes.tsx";
import { agree, openApp, openServer } from "./openApp.ts";

test("nothing is asked of the server before consent; then the four tabs open", async () => {
  const { url } = await openServer();
  const page = await openApp("about:blank");
  const asked: string[] = [];
  page.on("request", (request) => request.headers().sessionid !== undefined && asked.push(request.url()));
  await page.goto(url);
  await page.getByRole("button", { name: "同意并接受" }).waitFor();
  await page.waitForTimeout(300);
  expect(asked).toEqual([]);
  await agree(page);
  await expect.poll(() => asked.length).toBeGreaterThan(0);
  for (const tab of ["档案", "发现", "我的", "排盘"]) {
    await page.getByRole("navigation").getByRole("button", { name: tab }).click();
    expect(await page.getByRole("navigation").locator("[aria-current=page]").innerText()).toBe(tab);
  }
});

test("every page opens by its name without parameters, and back closes it", async () => {
  expect(AppRoutes.names).toHaveLength(66);
  const { url } = await openServer();
  const page = await openApp(url);
  await agree(page);
  for (const name of AppRoutes.names.filter((name) => name !== "/")) {
    await page.goto(url + name);
    const layers = page.locator("[data-kind=page]");
    await expect.poll(() => layers.count(), { message: name }).toBe(2);
    await expect.poll(() => layers.last().innerText(), { message: name }).not.toBe("");
    await page.goBack();
    await expect.poll(() => layers.count(), { message: name }).toBe(1);
  }
}, 120_000);

test("a second back on the first page ends the app, a late one shows the hint again", async () => {
  const { url } = await openServer();
  const page = await openApp(url);
  await agree(page);
  const hint = page.getByText("再按一次退出应用");
  await page.goBack();
  await hint.waitFor();
  await hint.waitFor({ state: "detached" });
  await page.goBack();
  await hint.waitFor();
  await page.goBack();
  await expect.poll(() => page.url()).toBe("about:blank");
});
