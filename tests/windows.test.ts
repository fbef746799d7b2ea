import type { Page } from "playwright";
import { expect, test } from "vitest";
import { agree, logIn, openApp, openMember, openServer } from "./openApp.ts";

const openTab = (page: Page, name: string) => page.getByRole("navigation").getByRole("button", { name }).click();

test("all windows of a browser show the member who is logged in, and the login page leads back to the first one", async () => {
  const server = await openServer();
  const page = await openMember(server, "13800000007");
  const other = await page.context().newPage();
  await other.goto(`${server.url}/destroy`);
  await other.getByText("13800000007").waitFor();
  await page.bringToFront();

  await page.getByRole("button", { name: /^用户\d{4}/ }).click();
  await page.getByRole("button", { name: "退出" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "确认" }).click();
  await page.waitForURL(/\/login/);
  await page.goBack();
  // Whoever is quicker meets the page that leaves.
  await page.getByPlaceholder("请输入手机号").waitFor({ state: "detached" });
  await openTab(page, "我的");
  await logIn(page, server.codes, "13800000008");
  await other.getByText("13800000008").waitFor();
  expect(await other.getByText("13800000007").count()).toBe(0);
});

test("a half-typed birth outlives a reload, but no new window finds it", async () => {
  const { url } = await openServer();
  const page = await openApp(url);
  await agree(page);
  const name = (tab: Page) => tab.getByPlaceholder("请输入姓名");
  await name(page).fill("李白");
  await page.reload();
  await expect.poll(() => name(page).inputValue()).toBe("李白");
  const other = await page.context().newPage();
  await other.goto(url);
  await name(other).waitFor();
  await other.waitForTimeout(200);
  expect(await name(other).inputValue()).toBe("");
});
