import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { agree, logIn, openApp, openServer } from "./openApp.ts";

const mine = (page: Page) => page.getByRole("navigation").getByRole("button", { name: "我的" }).click();

test("a login, a new name and a restart of the server; then somebody else sees nothing of it", async () => {
  const database = `file:${join(mkdtempSync(join(tmpdir(), "tesmir-")), "a.db")}`;
  const first = await openServer({ database });
  const page = await openApp(first.url);
  await agree(page);
  await mine(page);
  await logIn(page, first.codes, "13800000001");

  await page.getByRole("button", { name: /^用户\d{4}/ }).click();
  await page.getByRole("button", { name: /昵称/ }).click();
  await page.getByRole("textbox").fill("小星");
  await page.getByRole("button", { name: "保存" }).click();
  await page.getByRole("button", { name: /昵称\s*小星/ }).waitFor();

  await first.close();
  const second = await openServer({ database, port: Number(new URL(first.url).port) });
  await page.goto(second.url);
  await mine(page);
  await page.getByRole("button", { name: /小星/ }).click();
  await page.getByRole("button", { name: "退出" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "确认" }).click();

  await page.goto(second.url);
  await mine(page);
  await logIn(page, second.codes, "13800000002");
  await page.getByRole("button", { name: /^用户\d{4}/ }).waitFor();
  expect(await page.getByText("小星").count()).toBe(0);
});
