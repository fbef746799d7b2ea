import type { Page } from "playwright";
import { expect, test } from "vitest";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { AppRoutes } from "#app/shell/AppRoutes.tsx";
import { agree, openApp, openMember, openServer } from "./openApp.ts";

/** What is closed may still be on its way out of sight. */
const openPages = (page: Page) => page.locator("[data-kind=page]:not([data-state=leaving])");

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
  const server = await openServer();
  // Some pages ask for a login at once.
  const page = await openMember(server);
  setPlatform(fakePlatform());
  // From the login page a member is led back at once.
  const names = AppRoutes.names.filter(
    (name) => !["/", "/login"].includes(name) && AppRoutes.find(name, { parameters: {}, argument: undefined }),
  );
  const openInTurn = async (tab: Page) => {
    for (let name = names.pop(); name; name = names.pop()) {
      await tab.goto(server.url + name);
      const layers = openPages(tab);
      const patience = { message: name, timeout: 10_000 };
      // One may ask at once of whom it is to speak.
      await expect.poll(() => layers.count(), patience).toBeGreaterThan(1);
      await expect.poll(() => layers.last().innerText(), patience).not.toBe("");
      await tab.goBack();
      await expect.poll(() => layers.count(), patience).toBe(1);
    }
  };
  const more = await Promise.all([1, 2, 3].map(() => page.context().newPage()));
  await Promise.all([page, ...more].map(openInTurn));
});

test("an address that names nothing, or nothing that exists, says so and leads back", async () => {
  const server = await openServer();
  const page = await openMember(server);
  const records = [
    "/detail?archiveId=9",
    "/ziwei/note?archiveId=9",
    "/edit-archive?id=9",
    "/family/tree/edit?id=9",
    "/liuyao/detail?recordId=9",
  ];
  for (const address of [...records, "/qimen", "/qimen?recordId=9&archiveId=9", "/invitation?word=x", "/h5?url=x"]) {
    await page.goto(server.url + address);
    const message = page.getByRole("alert").filter({ hasText: /不存在|失效|链接不完整/ });
    await message.getByRole("button", { name: "返回" }).click();
    await expect.poll(() => openPages(page).count(), { message: address }).toBe(1);
  }
});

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
  await page.getByRole("heading", { name: "已退出Tesmir" }).waitFor();
  await page.getByRole("link", { name: "返回" }).click();
  await page.getByRole("navigation").getByRole("button", { name: "排盘" }).waitFor();
});
