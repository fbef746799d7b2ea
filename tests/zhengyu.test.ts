import type { Page } from "playwright";
import { expect, test } from "vitest";
import { polar } from "#app/widgets/drawing/geometry.ts";
import { openFirstChart, openServer, swipe } from "./openApp.ts";

/** A finger on the wheel: degrees clockwise from the right, and how far out of the 1040 units of its side. */
async function tapWheel(page: Page, angle: number, distance: number) {
  const { x, y, width } = (await page.locator("[data-enlarged] > div").boundingBox()) ?? { x: 0, y: 0, width: 0 };
  const at = polar(angle, (distance * width) / 1040, { x: x + width / 2, y: y + width / 2 });
  await page.touchscreen.tap(at.x, at.y);
}

/** Two fingers that go apart on the wheel. */
async function enlarge(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...apart: number[]) =>
    devtools.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: apart.flatMap((x) => [-x, x]).map((x, id) => ({ x: 195 + x, y: 240, id })),
    });
  await touch("touchStart", 40);
  for (let step = 1; step <= 10; step++) await touch("touchMove", 40 + 4 * step);
  await touch("touchEnd");
}

test("the wheel of a birth is read, enlarged and moved on, and keeps what is written beside it", async () => {
  const server = await openServer();
  const page = await openFirstChart(server);
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true }).last();
  const reads = async (text: string | RegExp) => {
    await page.getByRole("dialog").getByText(text).first().waitFor();
    await button("我知道了").click();
    await page.getByRole("dialog").waitFor({ state: "detached" });
  };
  await button("政余").click();
  await page.locator("[data-enlarged]").waitFor();

  await tapWheel(page, 283, 295);
  await button("星曜解读").click();
  await reads(/^水星又称辰星/);
  await tapWheel(page, 225, 195);
  await reads(/^命宫是全盘的中心/);
  await tapWheel(page, 315, 425);
  await expect.poll(() => page.getByRole("dialog").innerText()).toMatch(/^神煞\s+古人之言/);
  await reads("神煞");

  await enlarge(page);
  await expect.poll(() => page.locator("[data-enlarged=true]").count()).toBe(1);
  await swipe(page, 150, 250, undefined, 240);
  await tapWheel(page, 225, 195);
  await reads(/^命宫是全盘的中心/);

  await button("流年").click();
  const later = page.getByRole("button", { name: /^流年：/ });
  const year = Number((await later.innerText()).slice(3, 7));
  await page.locator("[data-key=plus]:visible").nth(4).click();
  await expect.poll(() => later.innerText()).toContain(String(year + 1));

  await button("本命").click();
  const mercury = page.getByRole("button", { name: /^水星，未宫/, includeHidden: true });
  expect(await mercury.innerText()).toContain("福德宫");
  await button("更多").click();
  await page.getByText("政余设置").click();
  // A click before the page has slid in would scroll to the next tab.
  const right = () => button("请选择").evaluate((choice) => choice.getBoundingClientRect().right <= innerWidth);
  await expect.poll(right).toBe(true);
  await button("请选择").click();
  await button("未").click();
  await button("返回").click();
  await expect.poll(() => mercury.innerText()).toContain("命宫");

  await page.getByRole("tab", { name: "笔记" }).last().click();
  await page.getByLabel("案例批注").fill("水星入命");
  const chart = page.url();
  await button("返回").click();
  await page.waitForURL((url) => url.href !== chart);
  // Its answer is lost at first.
  const answers = "**/member/archive/zhengyu/*";
  await page.route(answers, (route) => route.abort());
  await page.goto(`${server.url}/zhengyu?archiveId=1`);
  await page.getByText("获取档案信息失败").waitFor();
  await page.unroute(answers);
  await button("重新加载").click();
  await page.getByRole("tab", { name: "笔记" }).last().click();
  await expect.poll(() => page.getByLabel("案例批注").inputValue()).toBe("水星入命");
});
