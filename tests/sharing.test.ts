import { readFile } from "node:fs/promises";
import jsQR from "jsqr";
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { openChartTab, openFirstChart, openServer } from "./openApp.ts";

/** Shares what is in sight: what its picture says, how wide it is, and where its code leads. */
async function share(page: Page) {
  await page.getByRole("button", { name: "更多" }).click();
  await page.getByRole("button", { name: "分享好友" }).click();
  const dialog = page.getByRole("dialog", { name: "分享" });
  const said = await dialog.innerText();
  const download = page.waitForEvent("download");
  await dialog.getByRole("button", { name: "保存图片" }).click();
  const picture = await readFile(await (await download).path(), "base64");
  await dialog.waitFor({ state: "detached" });
  const { width, corner } = await page.evaluate(async (picture) => {
    const bytes = Uint8Array.from(atob(picture), (character) => character.charCodeAt(0));
    const image = await createImageBitmap(new Blob([bytes]));
    const canvas = new OffscreenCanvas(280, 280).getContext("2d");
    canvas?.drawImage(image, 280 - image.width, 280 - image.height);
    const corner = [...(canvas?.getImageData(0, 0, 280, 280).data ?? [])];
    return { width: image.width, corner };
  }, picture);
  return { said, width, code: jsQR(Uint8ClampedArray.from(corner), 280, 280)?.data };
}

test("the code in the picture of a chart leads to its record, or to the app alone when nobody is to know whose it is", async () => {
  const server = await openServer({ now: () => Date.parse("2026-04-08T12:00+08:00") });
  const page = await openFirstChart(server);

  const toRecord = new RegExp(`^${server.url}/\\?host=sharetip&archiveId=s-`);
  for (const [place, name] of [
    [0, "信息"],
    [1, "原盘"],
    [3, "流通"],
    [4, "笔记"],
  ] as const) {
    await openChartTab(page, name, place);
    expect((await share(page)).code, name).toMatch(toRecord);
  }
  const analysis = await openChartTab(page, "细盘", 2);
  const shown = await share(page);
  expect([shown.width, shown.code]).toEqual([981, expect.stringMatching(toRecord)]);
  expect(shown.said).toMatch(/李白.*流月/s);
  await analysis.getByRole("button", { name: "隐藏姓名和时间" }).click();
  const hidden = await share(page);
  expect(hidden.code).toBe(server.url);
  expect(hidden.said).not.toMatch(/李白|\d{4}-\d\d-\d\d/);

  await page.getByRole("button", { name: "紫微", exact: true }).click();
  await page.getByRole("button", { name: /^命宫/ }).first().waitFor();
  // One eye holds for all charts.
  const hiddenToo = await share(page);
  expect(hiddenToo.code).toBe(server.url);
  expect(hiddenToo.said).not.toMatch(/李白|\d{4}-\d\d-\d\d/);
  await page.getByRole("button", { name: "显示姓名和时间" }).click();
  expect((await share(page)).code).toMatch(toRecord);
  await page.getByRole("button", { name: "奇门", exact: true }).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  expect((await share(page)).code).toBe(server.url);
});
