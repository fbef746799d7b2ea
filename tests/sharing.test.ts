import { readFile } from "node:fs/promises";
import jsQR from "jsqr";
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { agree, logIn, openApp, openServer } from "./openApp.ts";

/** Shares what is in sight: what its picture says, how large it is, and where its code leads. */
async function share(page: Page) {
  await page.getByRole("button", { name: "更多" }).click();
  await page.getByRole("button", { name: "分享好友" }).click();
  const dialog = page.getByRole("dialog", { name: "分享" });
  const said = await dialog.innerText();
  const download = page.waitForEvent("download");
  await dialog.getByRole("button", { name: "保存图片" }).click();
  const picture = await readFile(await (await download).path(), "base64");
  await dialog.waitFor({ state: "detached" });
  const { width, height, corner } = await page.evaluate(async (picture) => {
    const bytes = Uint8Array.from(atob(picture), (character) => character.charCodeAt(0));
    const image = await createImageBitmap(new Blob([bytes]));
    const canvas = new OffscreenCanvas(280, 280).getContext("2d");
    canvas?.drawImage(image, 280 - image.width, 280 - image.height);
    const corner = [...(canvas?.getImageData(0, 0, 280, 280).data ?? [])];
    return { width: image.width, height: image.height, corner };
  }, picture);
  return { said, width, height, code: jsQR(Uint8ClampedArray.from(corner), 280, 280)?.data };
}

test("the code in the picture of a chart leads to its record, or to the app alone when nobody is to know whose it is", async () => {
  const { url, codes } = await openServer({ now: () => Date.parse("2026-04-08T12:00+08:00") });
  const page = await openApp(url);
  await agree(page);
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  await tab("我的").click();
  await logIn(page, codes, "13800000017");
  await tab("排盘").click();
  await page.getByPlaceholder("请输入姓名").fill("李白");
  await page.getByRole("button", { name: /^出生时间/ }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await page.getByRole("button", { name: /^开始排盘/ }).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  await page.getByRole("table", { name: "四柱", exact: true }).first().waitFor();

  const pictures: Record<string, Awaited<ReturnType<typeof share>>> = {};
  for (const name of ["原盘", "细盘", "流通"]) {
    await page.getByRole("tab", { name }).click();
    pictures[name] = await share(page);
  }
  await page.getByRole("button", { name: "紫微" }).click();
  await page.getByRole("button", { name: /^命宫/ }).first().waitFor();
  pictures.紫微 = await share(page);
  for (const [name, { width, height, code }] of Object.entries(pictures)) {
    expect([name, width, height > 1000]).toEqual([name, 981, true]);
    expect(code, name).toMatch(new RegExp(`^${url}/\\?host=sharetip&archiveId=s-`));
  }
  expect(pictures.细盘?.said).toContain("流月");
  expect(pictures.细盘?.said).toContain("李白");

  await page.getByRole("button", { name: "奇门" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  expect((await share(page)).code).toBe(url);

  await page.getByRole("button", { name: "八字" }).click();
  await page.getByRole("tab", { name: "细盘" }).click();
  await page.getByRole("button", { name: "隐藏姓名和时间" }).last().click();
  const hidden = await share(page);
  expect(hidden.code).toBe(url);
  expect(hidden.said).not.toMatch(/李白|\d{4}-\d\d-\d\d/);
});
