import { expect, test } from "vitest";
import { agree, enterCode, openApp, openServer } from "./openApp.ts";

test("a visitor logs in, tells of a birth, talks about it, and finds the talk again", async () => {
  const { url, codes } = await openServer();
  const page = await openApp(url);
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
  const discover = page.getByRole("navigation").getByRole("button", { name: "发现" });
  await agree(page);
  await discover.click();
  await button("小岚师兄").click();
  await button("请输入你的问题").click();
  await enterCode(page, codes, "13800000010");
  await button("请输入你的问题").click();

  await page.getByRole("textbox", { name: "姓名" }).fill("王维");
  await button("保存").click();
  await page.getByRole("status").filter({ hasText: "请选择出生时间" }).waitFor();
  await button(/^出生时间/).click();
  await page.getByRole("textbox").last().fill("200105201030");
  await page.getByRole("textbox").last().press("Enter");
  await button("确定").last().click();
  await button("保存").click();

  const articles = page.getByRole("article");
  const ask = async (question: string) => {
    // What to ask next comes at the end of an answer.
    await articles.last().locator("[data-key=question]").first().waitFor();
    await page.getByPlaceholder("输入你的问题").fill(question);
    await button("发送").click();
  };
  await articles.getByText(/^您好/).waitFor();
  await ask("今年事业怎么样？");
  await articles
    .getByText(/^\d+年是这十年里|^\d+年的?事业|^论事业|^这十年/)
    .first()
    .waitFor();
  await articles.locator("[data-key=question]").first().click();
  await expect.poll(() => articles.count()).toBe(5);
  await ask("我八字里有哪些神煞？");
  await page.getByRole("cell", { name: "日柱 癸未" }).waitFor();

  await page.reload();
  await page.getByRole("cell", { name: "日柱 癸未" }).waitFor();
  expect(await articles.count()).toBe(7);
  const box = await page.getByPlaceholder("输入你的问题").boundingBox();
  const answer = await articles.last().boundingBox();
  expect((answer?.y ?? 0) + (answer?.height ?? 0)).toBeLessThan(box?.y ?? 0);
});
