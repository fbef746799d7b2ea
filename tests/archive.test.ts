import { expect, test } from "vitest";
import { agree, logIn, openApp, openServer, swipe } from "./openApp.ts";

const births = [
  { key: "1", name: "曾国藩", birthTime: "1911-11-26 22:00" },
  { key: "2", name: "刘备", birthTime: "2000-01-01 12:00" },
  { key: "3", name: "李清照", gender: 1, birthTime: "2000-01-02 12:00" },
];

test("births are found, filtered, pinned, grouped, edited and deleted by touch, and seen without a network", async () => {
  const { url, codes, close } = await openServer({ now: () => Date.UTC(2025, 5, 15) });
  const page = await openApp(url, { reducedMotion: "reduce" });
  await agree(page);
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  const button = (name: string | RegExp) => page.getByRole("button", { name }).last();
  const names = () => page.locator("[data-archive] [data-key=name]").allInnerTexts();
  const row = (name: string) => page.locator("[data-archive]", { hasText: name }).first();
  /** What lies behind a row. */
  const act = async (name: string, action: string) => {
    const { y = 0, height = 0 } = (await row(name).boundingBox()) ?? {};
    await swipe(page, 300, 100, async () => {}, y + height / 2);
    await button(action).tap();
  };
  await tab("我的").tap();
  const login = page.waitForResponse((response) => response.url().includes("/sms/login"));
  await logIn(page, codes, "13800000014");
  const { sessionId } = (await (await login).json()).data;
  const headers = { sessionId, "Content-Type": "application/json" };
  const save = (all: readonly object[]) =>
    fetch(`${url}/member/archive/batchSave`, { method: "POST", headers, body: JSON.stringify(all) });
  await save(births);

  await tab("档案").tap();
  await expect.poll(names).toEqual(["李清照", "刘备", "曾国藩"]);
  await page.getByRole("textbox", { name: "搜索" }).fill("李");
  await expect.poll(names).toEqual(["李清照"]);
  await button("清空").tap();
  await expect.poll(names).toHaveLength(3);

  await button("筛选").tap();
  await page.getByRole("dialog", { name: "筛选" }).waitFor();
  await button(/^选择日干/).tap();
  await button("戊").tap();
  await expect.poll(names).toEqual(["刘备"]);
  await button("重置").tap();
  await page.touchscreen.tap(10, 400);
  await expect.poll(names).toHaveLength(3);

  await act("曾国藩", "置顶");
  await expect.poll(names).toEqual(["曾国藩", "李清照", "刘备"]);

  await act("李清照", "编辑");
  await page.getByRole("heading", { name: "编辑档案" }).waitFor();
  await page.getByRole("textbox", { name: "姓名" }).fill("易安居士");
  await button(/^标签分组/).tap();
  await page.getByPlaceholder("请输入名称").fill("诗人");
  await button("新增").tap();
  await button("诗人").tap();
  await button("保存").tap();
  await expect.poll(names).toEqual(["曾国藩", "刘备", "易安居士"]);
  expect(await row("易安居士").innerText()).toContain("诗人");

  await act("刘备", "删除");
  await page.getByRole("dialog").getByText("2000-01-01 12:00").waitFor();
  await page.getByRole("dialog").getByRole("button", { name: "删除" }).tap();
  await expect.poll(names).toEqual(["曾国藩", "易安居士"]);

  // So many letters lie over the actions.
  await save(Array.from("阿白陈杜恩冯高何金孔李马潘钱任苏唐万徐杨", (name) => ({ ...births[1], key: name, name })));
  await tab("排盘").tap();
  await tab("档案").tap();
  await act("恩", "删除");
  await page.getByRole("dialog").getByRole("button", { name: "删除" }).tap();
  await expect.poll(names).not.toContain("恩");
  const kept = await names();

  await close();
  await tab("排盘").tap();
  await tab("档案").tap();
  await page.getByText("网络连接失败").first().waitFor();
  await expect.poll(names).toEqual(kept);
});
