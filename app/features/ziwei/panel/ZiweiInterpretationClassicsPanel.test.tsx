import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { ZiweiDetailContent } from "../ZiweiDetailContent.tsx";
import { openZiwei } from "../ziweiInTest.ts";
import { PalaceThumbnail } from "./PalaceThumbnail.tsx";

const openPanel = async (analysis: unknown) => {
  await page.viewport(390, 844);
  const { tab } = await openZiwei({}, { "/ziwei/analysis/overview": analysis, "/explain/get": "<p>福</p>" });
  await openInTest(
    <div style={{ height: 700 }}>
      <ZiweiDetailContent tab={tab} />
    </div>,
  );
  return tab;
};

test("a transformation has its colour in both scripts, and nothing to say is no card", async () => {
  await openPanel({ natalSiHua: "巨門化祿（落父母宮）\n太阳化权（落疾厄宫）\n（按规则列出）", specialPattern: " " });
  const colorOf = (text: string) => page.getByText(text, { exact: true }).element().getAttribute("style");
  await expect.element(page.getByText("巨門化祿")).toBeInTheDocument();
  expect(["巨門化祿（落父母宮）", "太阳化权（落疾厄宫）", "（按规则列出）"].map(colorOf)).toEqual([
    expect.stringContaining("ziweiMutagenLu"),
    expect.stringContaining("ziweiMutagenQuan"),
    null,
  ]);
  await expect.element(page.getByText("命盘特殊格局")).not.toBeInTheDocument();
});

test("while the texts scroll past, a line of the palace stays above them", async () => {
  await openPanel({ keyCustomization: "命宫\n".repeat(99) });
  const chart = page.getByText("命盘", { exact: true });
  await expect.element(chart).not.toBeVisible();
  await page.getByText("本页面展示的内容").element().scrollIntoView();
  await expect.element(chart).toBeVisible();
  await page.getByRole("tab", { name: "疾厄宫" }).click();
  await expect.element(page.getByRole("button", { name: "疾厄宫说明" })).toBeVisible();
  await chart.click();
  await expect.element(page.getByRole("dialog", { name: "命盘" })).toBeVisible();
});

test("the palace beside its reading is that of the year, whatever is chosen below it", async () => {
  const { tab, shown } = await openZiwei();
  tab.selectToday();
  await openInTest(<PalaceThumbnail shown={shown()} palaceIndex={3} onTap={() => {}} />);
  const names = page
    .getByRole("button")
    .element()
    .textContent?.match(/[大年小月日时][命兄夫子财疾迁友官田福父]/g);
  expect(names).toEqual(["小夫", "年命", "大子"]);
});
