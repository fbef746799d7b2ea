import { expect, test } from "vitest";
import { openFirstChart, openServer } from "./openApp.ts";

test("a Ziwei chart is followed through a life, and its hour is changed on the way out", async () => {
  const page = await openFirstChart(await openServer());

  await page.getByRole("button", { name: "紫微", exact: true }).click();
  const palaces = page.getByRole("button", { name: /^\S+宫 \S \S/ });
  await expect.poll(() => palaces.count()).toBe(12);
  const row = (name: string) => page.getByRole("region", { name, exact: true });
  await row("流年").getByRole("button").nth(3).click();
  await row("流月").getByRole("button", { name: /^三月/ }).click();
  await page.getByText(/^流年：.*农历三月$/).waitFor();
  await page.getByRole("button", { name: "今天" }).click();
  await page.getByText(/^公历 \d+年/).waitFor();

  await page.getByRole("button", { name: /^命宫 / }).dblclick();
  const card = page.getByRole("dialog").last();
  await card.getByRole("button", { name: /^命/ }).click();
  await page.getByText(/^命宫是全盘的中心/).waitFor();
  await page.goBack();
  await page.goBack();

  // Without a decade the middle of the board steps through the hours again.
  await row("大限").getByRole("button", { pressed: true }).click();
  await page.getByRole("button", { name: "后一小时" }).click();
  await page.getByRole("button", { name: "后一小时" }).click();
  await page
    .getByText(/^\d{4}-\d\d-\d\d 14:30$/)
    .first()
    .waitFor();
  await page.getByRole("button", { name: "八字", exact: true }).click();
  await page.getByRole("button", { name: "保存", exact: true }).click();
  await page
    .getByText(/^公历：.* 14:30/)
    .first()
    .waitFor();
});
