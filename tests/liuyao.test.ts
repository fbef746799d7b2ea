import type { Page } from "playwright";
import { expect, test } from "vitest";
import { agree, enterCode, openApp, openMember, openServer } from "./openApp.ts";

/** The chart as a screen reader tells it, the top line first. */
const chartOf = async (page: Page) => {
  const rows = page.getByRole("table").last().getByRole("row");
  await expect.poll(() => rows.count()).toBe(7);
  return rows.evaluateAll((all) =>
    all.slice(1).map((row) =>
      [...row.querySelectorAll("td")]
        .map(
          (cell) =>
            [...cell.querySelectorAll("[role=img]")].map((bar) => bar.ariaLabel).join("") ||
            (cell.textContent ?? "").replace(/\s/g, ""),
        )
        .filter(Boolean)
        .join(" "),
    ),
  );
};

/** Shakes the phone once, and waits until the coins lie. */
async function shake(page: Page, throws: number) {
  await page.evaluate(() =>
    dispatchEvent(new DeviceMotionEvent("devicemotion", { acceleration: { x: 9, y: 4, z: 0 } })),
  );
  await page
    .locator("[data-key^=liuyaoShakeResult]")
    .nth(throws - 1)
    .waitFor();
}

const question = `<img src=x onerror="document.title='broken'"> 何时出行？`;

test("the chart of a cast by time, its change of use spirit, a note and the settings", async () => {
  const server = await openServer();
  const page = await openMember(server);
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });

  await page.goto(`${server.url}/liuyao/index`);
  await page.getByPlaceholder("请输入问题").fill(question);
  await button("时间").click();
  await page.locator("[data-key=liuyaoTimeRow]").click();
  await page.getByPlaceholder(/\d/).fill("202402101200");
  await page.keyboard.press("Enter");
  await button("确定").click();
  await button("开始排盘").click();

  expect(await chartOf(page)).toEqual([
    "玄 父母用神 丙寅 阳爻 阳爻 父母 丙寅",
    "虎 官鬼元神 丙子 阴爻 阴爻 官鬼 丙子",
    "蛇 妻财 己酉 子孙仇神 丙戌 阴爻 世 阴爻 子孙 丙戌",
    "勾 兄弟闲神 戊午 阴爻 阴爻 父母 乙卯",
    "雀 子孙仇神 戊辰 阳爻 动 阴爻 兄弟 乙巳",
    "龙 父母用神 戊寅 阴爻 应 阴爻 子孙 乙未",
  ]);
  await page.getByText("山水蒙").first().waitFor();
  await page.getByText(question).last().waitFor();
  expect(await page.locator("strong:visible").allInnerTexts()).toEqual(["九二：包蒙吉，纳妇吉，子克家。"]);
  await page.getByRole("tab", { name: "焦氏易林" }).click();
  await page.getByText(/^履位乘势/).waitFor();

  await button("官鬼").first().click();
  expect((await chartOf(page))[1]).toContain("官鬼用神");
  await page.getByRole("row", { name: "初爻" }).getByRole("button", { name: "青龙" }).click();
  await page.getByText(/青龙属木/).waitFor();
  await button("我知道了").click();

  await button(/^笔记/).click();
  await page.getByRole("textbox").fill("三月应验");
  await button("确定").last().click();
  await button(/^笔记\s*三月应验/).waitFor();
  await button("更多").click();
  await button("分享好友").click();
  const picture = page.getByRole("dialog", { name: "分享" });
  await picture.getByText(question).waitFor();
  await picture.getByText("三月应验").waitFor({ state: "detached" });
  expect(await picture.getByRole("tab").allInnerTexts()).toEqual(["焦氏易林"]);
  await button("取消").click();
  await button("更多").click();
  await button("简洁模式").click();
  await page.getByText("互卦").waitFor({ state: "detached" });
  await page.reload();
  await button(/^笔记\s*三月应验/).waitFor();

  const other = await page.context().newPage();
  await other.goto(page.url());
  await other.getByRole("button", { name: /^笔记\s*三月应验/ }).click();
  await other.getByRole("textbox").fill("三月应验，四月再看");
  await other.getByRole("button", { name: "确定" }).last().click();
  await other.getByRole("dialog").waitFor({ state: "detached" });
  // Without a screen no window is ever out of sight.
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await button(/^笔记\s*三月应验，四月再看/).waitFor();
  await other.close();
  expect((await chartOf(page))[0]).toBe("玄 父母 寅木 阳爻 阳爻 父母 寅木");

  await page.goto(`${server.url}/liuyao/record`);
  await page.getByText(question).waitFor();
  await page.getByRole("article").getByRole("button", { name: "删除" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "删除" }).click();
  await page.getByText("暂无记录").waitFor();
  expect(await page.title()).not.toBe("broken");
});

test("a visitor shakes six lines, logs in when the cast is kept, and reads that chart", async () => {
  const { url, codes } = await openServer();
  const page = await openApp(url);
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
  await agree(page);
  await page.goto(`${url}/liuyao/index`);
  await page.getByPlaceholder("请输入问题").fill("何时出行？");
  await button("开始排盘").click();
  await button("跳过").click();
  await page.getByText("初爻").first().waitFor();
  for (let throws = 1; throws <= 6; throws++) await shake(page, throws);
  const thrown = await page
    .locator("[data-key^=liuyaoShakeResult]")
    .evaluateAll((rows) =>
      rows.map((row) => [...row.querySelectorAll("[role=img]")].map((bar) => bar.ariaLabel).join(" ")),
    );

  await enterCode(page, codes, "13800000018");
  const lines = await chartOf(page);
  expect(lines).toHaveLength(6);
  for (const [place, line] of thrown.entries()) {
    const [bar = "", moves] = line.split(" ");
    expect(lines[place]).toContain(bar);
    expect(lines[place]?.includes(" 动 ")).toBe(moves === "动");
  }
  // The question stands in no address, so nothing is left to go back to but the start page.
  await page.goBack();
  await page.getByPlaceholder("请输入问题").waitFor();
});
