import { expect, test } from "vitest";
import { toTraditional } from "#server/script/toTraditional.ts";
import { openMember, openServer } from "./openApp.ts";

/** What everybody in Taiwan writes: the 5401 characters that Big5 lists first, two bytes each. */
const rows = Array.from({ length: 0xc6 - 0xa4 + 1 }, (_, i) => 0xa4 + i);
const cells = Array.from({ length: 0xff - 0x40 }, (_, i) => 0x40 + i).filter((cell) => cell < 0x7f || cell > 0xa0);
const bytes = rows.flatMap((row) => cells.flatMap((cell) => (row === 0xc6 && cell > 0x7e ? [] : [row, cell])));
const everyday = new Set(new TextDecoder("big5").decode(Uint8Array.from(bytes)));

const isLeftOver = (sign: string) => !everyday.has(sign) && toTraditional(sign) !== sign;

test("charts show no simplified character to whoever reads traditional ones", async () => {
  const server = await openServer();
  const page = await openMember(server);
  const button = (name: string | RegExp) => page.getByRole("button", { name }).last();
  await page.getByRole("navigation").getByRole("button", { name: "排盘" }).click();
  await page.getByPlaceholder("请输入姓名").fill("林志豪");
  await button(/^出生时间/).click();
  // 1977年腊月廿七
  await page.getByRole("textbox").last().fill("197802040540");
  await page.getByRole("textbox").last().press("Enter");
  await button("确定").click();
  await button(/^开始排盘/).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  await page.getByRole("table", { name: "四柱", exact: true }).first().waitFor();
  await page.goto(`${server.url}/setting`);
  await button("繁体").click();
  await page.getByRole("button", { name: "繁體" }).waitFor();

  const charts = [1, 2, 3, 4].map((system) => `/detail?archiveId=1&paiPanEnter=${system}`);
  for (const address of [...charts, "/multi-pan/info?archiveIds=1"]) {
    await page.goto(server.url + address);
    await page
      .getByText(/[腊臘]月廿七/)
      .first()
      .waitFor();
    const lines = (await page.locator("body").innerText()).split("\n");
    expect(lines.filter((line) => [...line].some(isLeftOver))).toEqual([]);
  }
});
