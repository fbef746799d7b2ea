import { expect, test } from "vitest";
import { openMember, openServer } from "./openApp.ts";

test("a woman's life by Taiyi: other hours and methods, palaces, tabs, a note, and its deletion", async () => {
  const server = await openServer();
  const page = await openMember(server);
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
  const isShown = (text: string | RegExp) => page.getByText(text).first().waitFor();
  const confirm = () => button("确定").last().click();

  await page.getByRole("navigation").getByRole("button", { name: "发现" }).click();
  await button("太乙神数").click();
  await button("命法").click();
  await button("女").click();
  // Nobody is born just now.
  await button("开始排盘").click();
  await page.getByRole("status").filter({ hasText: "请选择出生时间" }).waitFor();
  await button(/^出生时间/).click();
  await page.getByRole("textbox").fill("199001200820");
  await page.getByRole("textbox").press("Enter");
  await confirm();
  await button("开始排盘").click();

  await isShown("阳遁18局");
  await button("坤宫 文昌、天乙、五福、主大、大游、小游、太乙").waitFor();
  await page.getByRole("tab", { name: "行限推论" }).click();
  await isShown(/^阳九：3岁从亥宫起/);
  await page.getByRole("tab", { name: "卦法推演" }).click();
  await isShown(/^卦法没有传下/);

  await page.locator("[data-key=taiyiMethodButton]").click();
  await button("时记").click();
  await button("统宗").click();
  await confirm();
  await isShown("时记 - 统宗");
  const before = await page
    .getByText(/遁\d+局/)
    .first()
    .innerText();
  await button("增加").click();
  await isShown("1990-01-20 10:20");
  await expect
    .poll(() =>
      page
        .getByText(/遁\d+局/)
        .first()
        .innerText(),
    )
    .not.toBe(before);

  await page.locator("[data-palace=子]").press("Enter");
  await isShown("子宫之神为地主，分野齐兖。");
  await isShown(/^子神曰地主/);
  await button("我知道了").click();

  await button(/^笔记/).click();
  await page.getByRole("textbox").fill("宜缓");
  const saved = page.waitForResponse(/taiyi\/update/);
  await confirm();
  await saved;
  await page.reload();
  await isShown("时记 - 统宗");
  await isShown("宜缓");

  // Stepping needs no server.
  await page.context().setOffline(true);
  await button("减少").click();
  await isShown("1990-01-20 06:20");
  await page.context().setOffline(false);

  await page.goto(`${server.url}/taiyi/record`);
  await isShown("排盘方法：命法（金镜）");
  await button("删除").click();
  await page.getByRole("dialog").getByRole("button", { name: "删除" }).click();
  await isShown("暂无记录");
});
