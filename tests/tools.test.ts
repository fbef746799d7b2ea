import type { Page } from "playwright";
import { expect, test } from "vitest";
import { agree, openApp, openChartTab, openFirstChart, openServer } from "./openApp.ts";

const tab = (page: Page, name: string) => page.getByRole("navigation").getByRole("button", { name });
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
/** Pages stay where they are while others lie upon them. */
const sight = (page: Page) => page.locator("[data-kind]:not([inert])");

test("a visitor reads the five movements of now, and the acupoint of this hour", async () => {
  const page = await openApp((await openServer()).url);
  await agree(page);
  await tab(page, "发现").click();
  await button(page, "五运六气").click();
  await sight(page).getByText("古人之言，不作医疗建议。").waitFor();
  await page.goBack();
  await button(page, "灵龟八法").click();
  const marked = button(page, /^当前所选穴位/);
  const present = await page.locator("dd[data-time=present]").innerText();
  expect(await marked.innerText()).toContain(present);
  await marked.click();
  const other = present === "列缺" ? "公孙" : "列缺";
  await button(page, other).click();
  await expect.poll(() => marked.innerText()).toContain(other);
});

test("a member sees his own movements, and the years of his life", async () => {
  const server = await openServer();
  const page = await openFirstChart(server);
  const info = await openChartTab(page, "信息", 0);
  const movements = info.getByRole("region", { name: "五运六气" });
  const year = movements.getByRole("heading", { name: /年/ });
  const born = await year.innerText();
  await movements.getByRole("button", { name: /^当前时/ }).click();
  await expect.poll(() => year.innerText()).not.toBe(born);
  await page.goBack();

  await tab(page, "发现").click();
  await button(page, "五运六气").click();
  await button(page, "新增").click();
  await button(page, "选择档案").click();
  await sight(page).locator("[data-archive]").click();
  await sight(page)
    .getByRole("heading", { name: `${born}（公历2000-06-15）` })
    .waitFor();
  await button(page, "分享").click();
  const dialog = page.getByRole("dialog", { name: "分享" });
  expect(await dialog.innerText()).toContain("六气交替");
  await page.keyboard.press("Escape");
  await dialog.waitFor({ state: "detached" });
  await page.goBack();

  await button(page, "人生K线").click();
  await button(page, "生成人生K线").waitFor();
  await page.context().setOffline(true);
  await button(page, "生成人生K线").click();
  await button(page, "重新加载").waitFor();
  await page.context().setOffline(false);
  const curve = page.getByRole("slider", { name: "流年走势图" });
  await curve.focus();
  const told = await curve.getAttribute("aria-valuetext");
  await page.keyboard.press("ArrowRight");
  await expect.poll(() => curve.getAttribute("aria-valuetext")).not.toBe(told);
  const next = (await curve.getAttribute("aria-valuetext")) ?? "";
  await page.getByText(next).waitFor();
  await page.getByRole("heading", { name: "运势总评" }).click();
  await page.getByText(next).waitFor({ state: "detached" });
  await page.reload();
  await curve.waitFor();
});
