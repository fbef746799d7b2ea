import type { Locator } from "playwright";
import { expect, test } from "vitest";
import { agree, enterCode, openApp, openServer } from "./openApp.ts";

/** What a small phone leaves to a page whose text is enlarged by half, and to one beside a keyboard. */
const viewport = { width: 240, height: 373 };
const besideKeyboard = { width: 240, height: 206 };

const isCut = (text: Locator) =>
  text.evaluate(({ scrollWidth, clientWidth }) => clientWidth === 0 || scrollWidth > clientWidth);
const boxOf = async (view: Locator) => (await view.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };

test("with enlarged text a number, a birth, a name, a day and an answer can be read on a small phone", async () => {
  const { url, codes } = await openServer();
  const page = await openApp(url, { viewport });
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
  await agree(page);

  await tab("我的").click();
  await button("登录 / 注册").click();
  await page.setViewportSize(besideKeyboard);
  const number = await boxOf(page.getByPlaceholder("请输入手机号"));
  expect(number.y + number.height).toBeLessThan(besideKeyboard.height);
  await page.setViewportSize(viewport);
  await enterCode(page, codes, "13800000021");

  await tab("排盘").click();
  await page.getByPlaceholder("请输入姓名").fill("欧阳修");
  await page.getByText("农历", { exact: true }).click();
  await button("确定").click();
  const birth = page.locator("[data-key=birthTime] > [data-empty=false]");
  await birth.getByText("2000年五月十四 12:30").waitFor();
  expect(await isCut(birth)).toBe(false);
  await button(/^开始排盘/).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  await page.getByRole("table", { name: "四柱", exact: true }).first().waitFor();
  await page.goBack();
  await tab("档案").click();
  const name = page.locator("[data-archive] [data-key=name]");
  await name.waitFor({ state: "attached" });
  expect(await isCut(name)).toBe(false);

  await tab("发现").click();
  await button("详情").click();
  await button("后一天").click();
  const today = await boxOf(button("今日").last());
  const day = await boxOf(page.locator("[data-key=moment]").last());
  const back = await boxOf(button("返回"));
  expect(day.x).toBeGreaterThanOrEqual(back.x + back.width);
  expect(day.x + day.width).toBeLessThanOrEqual(today.x);
  await page.goBack();

  await button("小岚师兄").click();
  await button("请输入你的问题").click();
  const answers = page.getByRole("article");
  const ask = async (question: string, count: number) => {
    await page.getByPlaceholder("输入你的问题").fill(question);
    await button("发送").click();
    await expect.poll(() => answers.count()).toBe(count);
    await answers.last().locator("[data-key=question]").first().waitFor();
  };
  await answers.last().locator("[data-key=question]").first().waitFor();
  await ask("今年运势怎么样", 3);
  const start = async () => (await boxOf(answers.last())).y;
  expect(await start()).toBeCloseTo(48, 0);
  // Whoever reads above sees the next answer, too.
  await answers.first().scrollIntoViewIfNeeded();
  await ask("我是什么性格", 5);
  expect(await start()).toBeCloseTo(48, 0);
});
