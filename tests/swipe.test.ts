import { expect, test } from "vitest";
import { agree, openApp, openServer, swipe } from "./openApp.ts";

test("a finger from the left edge pushes a page aside, shows what lies below, and past the middle closes it", async () => {
  const { url } = await openServer();
  const page = await openApp(url);
  await agree(page);
  await page.getByRole("navigation").getByRole("button", { name: "我的" }).click();
  await page.getByRole("button", { name: "打赏支持" }).click();
  const layers = page.locator("[data-kind=page]");
  const tip = page.getByRole("heading", { name: "打赏支持" });
  await tip.waitFor();
  const left = async () => (await layers.last().boundingBox())?.x;
  await expect.poll(left).toBe(0);
  await page.waitForTimeout(300);
  expect(await layers.first().isVisible()).toBe(false);

  await swipe(page, 5, 100, async () => {
    expect(await left()).toBe(95);
    expect(await layers.first().isVisible()).toBe(true);
  });
  await expect.poll(left).toBe(0);
  await expect.poll(() => layers.first().isVisible()).toBe(false);
  await swipe(page, 60, 300);
  expect(await layers.count()).toBe(2);
  await swipe(page, 5, 300);
  await expect.poll(() => layers.count()).toBe(1);
  expect(new URL(page.url()).pathname).toBe("/");
});
