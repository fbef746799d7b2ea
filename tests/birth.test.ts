import { expect, test } from "vitest";
import { openMember, openServer } from "./openApp.ts";

test("from a birth on wheels to its chart, which is still there after a reload", async () => {
  const page = await openMember(await openServer());
  await page.getByRole("navigation").getByRole("button", { name: "排盘" }).click();

  await page.getByPlaceholder("请输入姓名").fill("李白");
  await page.getByRole("button", { name: /^出生时间/ }).click();
  await page.getByRole("spinbutton", { name: "年" }).press("ArrowUp");
  await page.getByRole("button", { name: "确定" }).click();
  await page.getByRole("button", { name: /^出生地点/ }).click();
  await page.getByPlaceholder("搜索国内城市及地区").fill("杭州");
  await page.getByRole("button", { name: "浙江省-杭州市", exact: true }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await page.getByRole("button", { name: /出生时间.*1999-06-15 12:30/ }).waitFor();
  await page.getByRole("button", { name: /出生地点.*浙江省_杭州市_上城区/ }).waitFor();

  // Nobody has asked yet whose the first record is.
  await page.getByRole("button", { name: /^开始排盘/ }).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  await page.getByRole("table", { name: "四柱", exact: true }).first().waitFor();
  await page.reload();
  await page.getByRole("table", { name: "四柱", exact: true }).first().waitFor();
  const chart = await page.locator("[data-kind=page]").last().innerText();
  expect(chart).toContain("李白");
  expect(chart.replaceAll(/\s/g, "")).toContain("己庚戊戊");

  // Below its rows old books speak of it.
  await page.getByRole("tab", { name: "滴天髓" }).click();
  await page.getByRole("heading", { name: "论戊土" }).waitFor();
});
