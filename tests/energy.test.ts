import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import type { Page } from "playwright";
import { afterAll, expect, test } from "vitest";
import { agree, enterCode, openApp, openServer } from "./openApp.ts";

/** Tells any day's weather, until it stops. */
const service = createServer((_, response) => {
  const daily = { weather_code: [61], temperature_2m_max: [31], temperature_2m_min: [20] };
  response.end(JSON.stringify({ daily }));
}).listen(0, "127.0.0.1");
const stop = () => {
  service.closeAllConnections();
  service.close();
};
afterAll(stop);

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const dayCells = (page: Page) => page.locator("[data-kind]:not([inert]) [data-day]");
/** The figure beside the title of the day. */
const score = (page: Page) => page.locator("h2:text-is('今日能量') + strong");

test("a visitor logs in, adds a birth, and reads its days, its week and its month", async () => {
  await new Promise<void>((listening) => (service.listening ? listening() : service.once("listening", listening)));
  const { port } = service.address() as AddressInfo;
  const { url, codes } = await openServer({ weatherUrl: `http://127.0.0.1:${port}/` });
  const page = await openApp(url, {
    geolocation: { latitude: 22.53, longitude: 113.93 },
    permissions: ["geolocation"],
  });
  await agree(page);
  await page.goto(`${url}/discover/energy`);
  await button(page, "开启今日能量").click();
  await enterCode(page, codes, "13800000041");
  await button(page, "新增").click();
  await page.getByRole("textbox", { name: "姓名" }).fill("李白");
  await button(page, /^出生时间/).click();
  await button(page, "确定").click();
  await button(page, /保存/).click();
  await page.getByRole("heading", { name: "李白 乾造" }).waitFor();
  await score(page).waitFor();

  await page.getByText("未知", { exact: true }).waitFor();
  await button(page, "重新定位").click();
  await page.getByText("26° 小雨").waitFor();
  await page.reload();
  await page.getByText("26° 小雨").waitFor();
  await button(page, "深圳市南山区").waitFor();

  // The first of two days is answered last.
  let answer = () => {};
  const later = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route(
    /todayEnergy/,
    async (route) => {
      await later;
      await route.continue();
    },
    { times: 1 },
  );
  await dayCells(page).nth(4).click();
  const date = await dayCells(page).nth(5).getAttribute("data-day");
  await dayCells(page).nth(5).click();
  await expect.poll(() => page.locator("[aria-busy=true]").count()).toBe(0);
  const told = await score(page).innerText();
  answer();
  await page.waitForTimeout(300);
  expect(await dayCells(page).nth(3).getAttribute("data-day")).toBe(date);
  expect(await score(page).innerText()).toBe(told);

  stop();
  await page.context().setOffline(true);
  await dayCells(page).nth(6).click();
  await button(page, "重新加载").waitFor({ timeout: 20_000 });
  expect(await page.getByText("无档案信息").count()).toBe(0);
  await page.context().setOffline(false);
  await score(page).waitFor();
  await page.getByText("未知", { exact: true }).waitFor();

  await button(page, "本周能量").click();
  await button(page, "计分方法").click();
  await page.getByText("一周与一月的分数取每日分数的平均", { exact: false }).waitFor();
  await button(page, "我知道了").click();
  await button(page, "本月能量").click();
  await button(page, "合冲说明").click();
  await page.getByRole("heading", { name: "什么是天克地冲？" }).waitFor();
  await button(page, "我知道了").last().click();
  await page.reload();
  await page.getByText("本月综合运势").waitFor();
  await button(page, "分享").click();
  const preview = page.getByRole("dialog", { name: "分享" });
  await preview.getByText("传统历法排盘工具").waitFor();
  expect(await preview.getByRole("button", { name: "合冲说明" }).count()).toBe(0);
  await preview.getByRole("button", { name: "取消" }).click();

  await page.goto(`${url}/?tab=2`);
  await button(page, "查看更多").waitFor();
  const known = await page.locator("section:has(h2:text-is('今日能量')) button > strong").innerText();
  await button(page, "查看更多").click();
  await expect.poll(() => score(page).innerText()).toBe(known);
  await button(page, "深圳市南山区").waitFor();
  await button(page, "分享").click();
  await preview.getByText("传统历法排盘工具").waitFor();
  expect(await preview.getByText(/计分方法|南山区/).count()).toBe(0);
});
