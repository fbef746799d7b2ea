import { expect, test } from "vitest";
import { openFirstChart, openServer } from "./openApp.ts";

/** Longer than a phone has room for beside another one. */
const LONG = "爱新觉罗阿卜杜拉穆罕默德伊布拉欣欧阳";

test("two people in a composite, with notes that are kept, and their charts as each was left", async () => {
  const server = await openServer();
  const page = await openFirstChart(server);
  const button = (name: string | RegExp) => page.getByRole("button", { name }).last();
  const back = () => page.getByRole("button", { name: "返回" }).last().click();
  const tab = (name: string) => page.getByRole("tab", { name, exact: true }).last();

  await page.goto(`${server.url}/?tab=1`);
  await button("八字合盘").click();
  await button("添加档案").click();
  await button("从档案列表中选择").click();
  await button(/李白/).click();
  await button("移除 李白").waitFor();
  await button("添加档案").click();
  await button("新增档案").click();
  await page.getByPlaceholder("请输入姓名").filter({ visible: true }).fill(LONG);
  await button(/^出生时间/).click();
  await button("确定").click();
  await button("保存").click();
  await button(`移除 ${LONG}`).waitFor();
  await button("事业").click();
  await button("开始合盘").click();

  await page.getByRole("heading", { name: "事业合盘" }).waitFor();
  // Both were born in the same hour.
  const [row] = await page.getByRole("row", { name: /^日元/ }).allInnerTexts();
  expect(row?.split(/\s+/)[2]).toBe("同");
  await tab("合盘笔记").click();
  await button("互补型").click();
  await page.getByLabel("总评详述").fill("同日生");
  // Nobody waits until it is saved.
  await tab("合盘信息").click();
  await back();
  await button("添加档案").waitFor();
  expect(await button("移除 李白").count()).toBe(0);

  await button("记录").click();
  await button(/^事业合盘/).click();
  await tab("合盘笔记").click();
  expect(await button("互补型").getAttribute("aria-pressed")).toBe("true");
  expect(await page.getByLabel("总评详述").inputValue()).toBe("同日生");

  await page.goto(`${server.url}/multi-pan/info?archiveIds=1,2`);
  await button(`移除 ${LONG}`).waitFor();
  await button("开始对比").click();
  const pillars = page.getByRole("table", { name: "四柱", exact: true });
  await expect.poll(() => pillars.evaluate((table) => table.getBoundingClientRect().right <= innerWidth)).toBe(true);
  const scrolled = (top?: number) =>
    page.evaluate((top) => {
      const visible = [...document.querySelectorAll("section[data-shown=true] [role=tabpanel]:not([inert]) *")];
      const scroller = visible.find((each) => each.scrollHeight > each.clientHeight + 400 && each.clientHeight > 300);
      if (scroller && top) scroller.scrollTop = top;
      return scroller?.scrollTop;
    }, top);
  expect(await scrolled(300)).toBe(300);
  await button("紫微").click();
  await button(/^命宫/).waitFor();
  await page.waitForLoadState("networkidle");
  const asked: string[] = [];
  // The app looks for a newer version, tells of its use, and fetches code and pictures of other pages when it has time.
  const isOfApp = /\/(hashed|assets)\/|upgrade|statistics/;
  page.on("request", (request) => isOfApp.test(request.url()) || asked.push(request.url()));
  await button("八字").click();
  await page.getByRole("table", { name: "四柱", exact: true }).waitFor();
  expect([await scrolled(), asked]).toEqual([300, []]);
  await tab(LONG).click();
  await expect.poll(() => scrolled()).toBe(0);
});
