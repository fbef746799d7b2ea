import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { openZiwei } from "../ziweiInTest.ts";
import { showZiweiPalaceDetailDialog } from "./showZiweiPalaceDetailDialog.tsx";

beforeEach(() => page.viewport(390, 844));

/** The stem and branch of the palace in the middle of the screen, and how wide it is. */
const middle = () => {
  const card = document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest("[data-current=true] > *");
  return `${card?.querySelector("footer")?.textContent.slice(-2)} ${Math.round(card?.clientWidth ?? 0)}`;
};
const move = (left: number) => document.querySelector("[data-current]")?.parentElement?.scrollBy({ left });

test("the palaces go round in their order, and the one in the middle stays there when the screen turns", async () => {
  const { shown } = await openZiwei();
  await openInTest();
  void showZiweiPalaceDetailDialog(shown(), 8);
  await expect.poll(middle).toBe("戊戌 249");
  move(-269);
  await expect.poll(middle).toBe("己亥 249");
  await page.viewport(844, 390);
  await expect.poll(middle).toBe("己亥 192");
  move(200);
  await expect.poll(middle).toBe("戊戌 192");
  await userEvent.keyboard("{Tab}{ArrowRight}");
  await expect.poll(middle).toBe("丁酉 192");
});

test("a star has its meaning and what is written of it there; a failed load can be repeated", async () => {
  const texts: Record<string, string> = {
    "xingyao 贪狼": "<p>化气为桃花</p>",
    "ziweiguji 贪狼,命宫": "<p>古人说</p>",
    "ziweidizhi 戌": "<p>戌为火库</p>",
  };
  let isDown = true;
  const explain = ({ query }: SentRequest) =>
    isDown ? { code: 500, success: false, msg: "x" } : texts[`${query.type} ${query.data}`];
  const { device, shown } = await openZiwei({}, { "/explain/get": explain });
  await openInTest();
  void showZiweiPalaceDetailDialog(shown(), 8);
  await page.getByRole("button", { name: "贪狼" }).click();
  await expect.element(page.getByText("加载失败")).toBeVisible();
  isDown = false;
  await page.getByRole("button", { name: "重新加载" }).click();
  await expect.element(page.getByText("化气为桃花")).toBeVisible();
  await page.getByRole("button", { name: "古籍参考" }).click();
  device.clock.advance(100);
  await expect.element(page.getByText("古人说")).toBeVisible();
  await expect.element(page.getByText("化气为桃花")).not.toBeVisible();
  await page.getByRole("button", { name: "我知道了" }).click();
  await page.getByRole("button", { name: "戌", exact: true }).click();
  await expect.element(page.getByText("戌为火库")).toBeVisible();
});
