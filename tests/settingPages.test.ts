import type { Page } from "playwright";
import { expect, test } from "vitest";
import { openMember, openServer } from "./openApp.ts";

const front = (page: Page) => page.locator("[data-kind=page]").last();

/** The stems and branches on the base chart, year first. */
const pillars = async (page: Page) => {
  const rows = ["天干", "地支"].map((name) => front(page).getByRole("row", { name }).first().innerText());
  const [stems = "", branches = ""] = (await Promise.all(rows)).map((row) => row.replaceAll(/\s/g, "").slice(2));
  return Array.from(stems, (stem, i) => stem + branches.charAt(i)).join(" ");
};

test("a changed way to count shows on return to the chart, and looks change at once", async () => {
  const page = await openMember(await openServer());
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  const button = (name: string | RegExp) => front(page).getByRole("button", { name, exact: true });
  const openSettings = async () => {
    await button("更多").click();
    await page.getByRole("button", { name: "八字设置" }).click();
    // Who looks for a switch while its page slides in pushes the tabs aside.
    await expect.poll(async () => (await front(page).boundingBox())?.x).toBe(0);
  };
  await tab("排盘").click();

  await page.getByText("八字", { exact: true }).click();
  await page.getByRole("button", { name: /^出生时间/ }).click();
  await page.getByPlaceholder(/\d/).fill("202402062330");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "确定" }).click();
  await page.getByRole("button", { name: /^开始排盘/ }).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  await expect.poll(() => pillars(page)).toBe("甲辰 丙寅 辛丑 戊子");

  await openSettings();
  await page.getByRole("switch", { name: "子时为明" }).click();
  await button("春节").click();
  await page.goBack();
  await expect.poll(() => pillars(page)).toBe("癸卯 丙寅 庚子 戊子");
  await page.reload();
  await expect.poll(() => pillars(page)).toBe("癸卯 丙寅 庚子 戊子");

  await openSettings();
  await button("偏好").click();
  await button("繁体").click();
  await button(/^淺色/).click();
  await button("深色").click();
  await button(/^主題/).click();
  await button("木").click();
  const look = () =>
    page.evaluate(() => {
      const { dataset, lang } = document.documentElement;
      return [lang, dataset.mode, dataset.color];
    });
  await expect.poll(look).toEqual(["zh-Hant", "dark", "1"]);
  await button(/^主題\s*木/).waitFor();

  const refusal = { code: 400, success: false, msg: "", data: null };
  await page.route("**/member/config/update", (route) => route.fulfill({ json: refusal }), { times: 1 });
  await button("重置").click();
  await page.getByText("重置失敗").waitFor();
  expect(await look()).toEqual(["zh-Hant", "dark", "1"]);
  await button("重置").click();
  await expect.poll(look).toEqual(["zh-Hans", "light", "1"]);
});
