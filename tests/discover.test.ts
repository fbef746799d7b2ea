import { expect, test } from "vitest";
import { agree, enterCode, openApp, openServer, swipe } from "./openApp.ts";

test("a visitor reads the almanac, a member what it means for him, and which days he looks for", async () => {
  const { url, codes } = await openServer();
  const page = await openApp(url);
  await agree(page);
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
  // Pages stay where they are while others lie upon them.
  const sight = page.locator("[data-kind]:not([inert])");

  await tab("发现").click();
  await button("月历").click();
  const now = new Date();
  const monthAfter = (months: number) => {
    const month = new Date(now.getFullYear(), now.getMonth() + months);
    return page.locator(`:not([inert]) > [aria-label="${month.getFullYear()}年${month.getMonth() + 1}月"]`);
  };
  await monthAfter(0).waitFor();
  await swipe(page, 330, 60, undefined, 300);
  await monthAfter(1).waitFor();

  await button("详情").click();
  await sight.getByText("时辰古俗").waitFor();
  await sight.getByRole("button", { name: /子$/ }).first().click();
  await sight.getByText("夜半", { exact: true }).waitFor();
  await sight.getByRole("button", { name: "更多" }).click();
  await sight.getByRole("button", { name: "24节气" }).click();
  await sight.getByText("冬至", { exact: true }).waitFor();
  await page.goBack();
  await page.goBack();

  await button("开启今日能量").click();
  await enterCode(page, codes, "13800000009");
  await button("新增").click();
  await page.getByPlaceholder("请输入姓名").fill("李白");
  await button(/^出生时间/).click();
  await button("确定").click();
  await button(/^开始排盘/).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  await page.getByRole("table", { name: "四柱", exact: true }).first().waitFor();
  await page.goBack();
  await tab("发现").click();
  await page.getByRole("banner").getByText("李白", { exact: true }).waitFor();
  await button("计分方法").click();
  await button("我知道了").click();

  // The month that was swiped to is still there, until the way back is taken.
  await monthAfter(1).waitFor();
  await button("今日").click();
  await monthAfter(0).waitFor();
  await button("择日").click();
  await button("约会").click();
  await page.keyboard.press("Escape");
  const found = (months: number) => monthAfter(months).locator("[data-matching=true]").count();
  await expect.poll(() => found(0)).toBeGreaterThan(0);
  await swipe(page, 330, 60, undefined, 350);
  await expect.poll(() => found(1)).toBeGreaterThan(0);
  await button("移除宜约会").click();
  await expect.poll(() => page.locator("[data-matching]").count()).toBe(0);

  await button("万年历").click();
  await sight.getByText("干支历", { exact: true }).waitFor();
});
