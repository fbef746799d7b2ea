import { expect, test } from "vitest";
import { openChartTab, openFirstChart, openServer } from "./openApp.ts";

test("the analysis walks from ten years of luck to a day, returns to the present, and is read from another stem", async () => {
  const page = await openFirstChart(await openServer({ now: () => Date.parse("2026-04-08T12:00+08:00") }));

  await openChartTab(page, "细盘", 2);
  const strip = (name: string) => page.getByRole("radiogroup", { name }).getByRole("radio");
  const selected = (name: string) =>
    page.getByRole("radiogroup", { name }).getByRole("radio", { checked: true }).getAttribute("aria-label");
  const row = (name: string) =>
    page.getByRole("table", { name: "四柱", exact: true }).last().getByRole("row", { name });
  await expect.poll(() => selected("流年")).toBe("2026年 丙午");
  await page.getByRole("button", { name: "更多" }).click();
  await page.getByText("详细模式").click();
  await page.getByRole("button", { name: "回到今天" }).waitFor();

  // A period of luck stands for its first year. However many lines the pillars have, the strip stays under the finger.
  await strip("大运").nth(1).click();
  await expect.poll(() => strip("流年").first().getAttribute("aria-checked")).toBe("true");
  const places = new Set<number | undefined>();
  for (const place of [3, 4, 5, 6, 7, 8, 9, 2, 1, 5]) {
    await strip("流年").nth(place).click();
    const pillar = (await strip("流年").nth(place).getAttribute("aria-label"))?.slice(-2) ?? "";
    await expect.poll(() => row("天干").innerText()).toContain(pillar.charAt(0));
    places.add((await strip("流年").first().boundingBox())?.y);
  }
  expect(places.size).toBe(1);
  const year = await selected("流年");

  await strip("流月").nth(2).click();
  await row("日期").getByText("流月").waitFor();
  await strip("流日").nth(4).click();
  await expect.poll(() => strip("流日").nth(4).getAttribute("aria-checked")).toBe("true");
  expect([await selected("流年"), await strip("流月").nth(2).getAttribute("aria-checked")]).toEqual([year, "true"]);

  await openChartTab(page, "流通", 3);
  await page.getByRole("switch", { name: "大运/流年" }).click();
  const flow = page.locator("[data-key=pillars]").last();
  await expect.poll(async () => (await flow.innerText()).replaceAll(/\s/g, "")).toContain(year?.slice(-2, -1));
  await openChartTab(page, "细盘", 2);

  await page.getByRole("button", { name: "更多" }).click();
  await page.getByText("换太极点").click();
  await row("天干").getByRole("button").first().click();
  await row("主星").getByText("元男").waitFor();
  await page.getByRole("button", { name: "回到今天" }).click();
  await expect.poll(() => selected("流年")).toBe("2026年 丙午");
  await page.getByRole("button", { name: "更多" }).waitFor();
});
