import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { logIn, openMember, openServer } from "./openApp.ts";

const openTab = (page: Page, name: string) => page.getByRole("navigation").getByRole("button", { name }).click();

/** The charts for which the next record uses true solar time. */
const solarTimeCharts = (page: Page) =>
  page
    .getByRole("checkbox", { checked: true })
    .evaluateAll((boxes) => boxes.map((box) => (box as HTMLInputElement).labels?.[0]?.textContent));

test("name, theme and settings outlive a restart of server and app, and belong to one member alone", async () => {
  const [anna, bert] = ["13800000001", "13800000002"];
  const all = ["八字", "紫微", "政余", "奇门"];
  const database = `file:${join(mkdtempSync(join(tmpdir(), "tesmir-")), "a.db")}`;
  const first = await openServer({ database });
  const page = await openMember(first, anna);

  await page.getByRole("button", { name: /^用户\d{4}/ }).click();
  await page.getByRole("button", { name: /昵称/ }).click();
  await page.getByRole("textbox").fill("小星");
  await page.getByRole("button", { name: "保存" }).click();
  await page.getByRole("button", { name: /昵称\s*小星/ }).waitFor();
  await page.goBack();

  // A record is saved with the member's choices for the next one.
  await openTab(page, "排盘");
  expect(await solarTimeCharts(page)).toEqual(all);
  for (const chart of ["八字", "紫微", "奇门"]) await page.getByText(chart, { exact: true }).click();
  await page.getByRole("button", { name: /^出生时间/ }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await page.getByRole("button", { name: /^开始排盘/ }).click();
  await page.getByRole("dialog", { name: "温馨提示" }).getByRole("button", { name: "确定" }).click();
  await page.waitForURL(/\/detail/);
  await page.goto(`${first.url}/ThemeModePage`);
  await page.getByRole("button", { name: "深色" }).click();
  await expect.poll(() => page.locator(":root").getAttribute("data-mode")).toBe("dark");
  // Without the device's own copy, the settings can only come from the server.
  await page.evaluate(() => localStorage.removeItem("CapacitorStorage.config"));

  await first.close();
  const { url, codes } = await openServer({ database, port: Number(new URL(first.url).port) });
  await page.goto(url);
  await expect.poll(() => solarTimeCharts(page)).toEqual(["政余"]);
  expect(await page.locator(":root").getAttribute("data-mode")).toBe("dark");
  await openTab(page, "我的");
  await page.getByRole("button", { name: /小星/ }).click();
  await page.getByRole("button", { name: "退出" }).click();
  await page.getByRole("dialog", { name: "温馨提示" }).getByRole("button", { name: "确认" }).click();
  await page.waitForURL(/\/login/);

  await page.goto(url);
  await openTab(page, "我的");
  await logIn(page, codes, bert);
  await page.getByRole("button", { name: /^用户\d{4}/ }).waitFor();
  expect(await page.getByText("小星").count()).toBe(0);
  await openTab(page, "排盘");
  expect(await solarTimeCharts(page)).toEqual(all);
});
