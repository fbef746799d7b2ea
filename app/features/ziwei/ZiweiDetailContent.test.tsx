import type { ReactNode } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { DoubleTapTipState } from "./DoubleTapTipState.ts";
import { ZiweiDetailContent } from "./ZiweiDetailContent.tsx";
import { ZiweiNotePage } from "./ZiweiNotePage.tsx";
import { ZiweiPicture } from "./ZiweiPicture.tsx";
import { ZiweiTabState } from "./ZiweiTabState.ts";
import { openZiwei } from "./ziweiInTest.ts";

test("the tip goes for good, and the palaces open without it too", async () => {
  const { tab } = await openZiwei();
  await openInTest(<ZiweiDetailContent tab={tab} />);
  await page.getByRole("button", { name: "不再提示" }).click();
  await page.getByRole("button", { name: /^命宫 / }).dblClick();
  await expect.element(page.getByRole("dialog", { name: "点击宫位星曜可查看释义" })).toBeVisible();
  const later = new DoubleTapTipState();
  await new Promise((resolve) => setTimeout(resolve));
  expect(later.isShown).toBe(false);
});

test("the letters of 四化 stand beside the birth and the buttons", async () => {
  const births = ["1979-4-11-5-30", "1999-3-31-3-30", "1980-5-15-6-30", "2001-6-12-16-0"];
  for (const birth of births) {
    const [year, month, day, hour, minute] = birth.split("-").map(Number);
    const { tab } = await openZiwei({}, { "/member/archive/ziwei/7": { gender: 0, year, month, day, hour, minute } });
    tab.selectSchool("四化");
    await openInTest(<ZiweiDetailContent tab={tab} />);
    const boxes = (selector: string) =>
      [...document.querySelectorAll(selector)].map((element) => element.getBoundingClientRect());
    const letters = boxes("[data-key=opposite] text");
    const others = boxes("[data-key=centre] :is(button, span, img)");
    expect([letters.length > 0, others.length > 20]).toEqual([true, true]);
    const touched = letters.filter((letter) =>
      others.some(
        (other) =>
          Math.min(letter.right, other.right) - Math.max(letter.left, other.left) > 1 &&
          Math.min(letter.bottom, other.bottom) - Math.max(letter.top, other.top) > 1,
      ),
    );
    expect(touched, birth).toEqual([]);
  }
});

test("letters on a colour of their own have no other one around them, in a picture either", async () => {
  const { tab, shown } = await openZiwei();
  tab.selectToday();
  await openInTest(<ZiweiPicture shown={shown()} />);
  const coloured = [...document.querySelectorAll("[data-key=centre] *")]
    .filter((element) => element.childElementCount === 0 && element.textContent)
    .map((element) => getComputedStyle(element))
    .filter(({ backgroundColor }) => backgroundColor !== "rgba(0, 0, 0, 0)");
  expect(coloured.length).toBeGreaterThan(7);
  expect(new Set(coloured.map(({ textShadow }) => textShadow))).toEqual(new Set(["none"]));
});

test("a finger finds the eye and the pencil", async () => {
  await page.viewport(390, 844);
  const { tab } = await openZiwei();
  await openInTest(<ZiweiDetailContent tab={tab} />);
  for (const name of ["隐藏姓名和时间", "编辑档案"]) {
    const button = page.getByRole("button", { name }).element();
    const { left, right, top, bottom } = button.getBoundingClientRect();
    const corners = [left + 1, right - 1].flatMap((x) => [top + 1, bottom - 1].map((y) => [x, y] as const));
    expect([right - left >= 32, bottom - top >= 32], name).toEqual([true, true]);
    expect(corners.map(([x, y]) => document.elementFromPoint(x, y)?.closest("button") === button)).not.toContain(false);
  }
});

test.each([
  [1024, 768, 560],
  [844, 390, 430],
])("held sideways, %i × %i, the board stays large enough to read", async (width, height, board) => {
  await page.viewport(width, height);
  const { tab } = await openZiwei();
  await openInTest(<ZiweiDetailContent tab={tab} />);
  const palace = page.getByRole("button", { name: /^命宫 / }).element();
  expect(palace.getBoundingClientRect().width).toBeCloseTo((86.25 * board) / 375, 0);
});

test("after a corrected birth all ages are new", async () => {
  const births = [1990, 1991].map((year) => ({ name: "", gender: 0, year, month: 1, day: 5, hour: 10, minute: 0 }));
  const { tab, record, device } = await openZiwei({}, { "/member/archive/ziwei/7": () => births.shift() });
  await openInTest(<ZiweiDetailContent tab={tab} />);
  const year = page.getByRole("button", { name: /^1992/ });
  await expect.element(year).toHaveTextContent("19924岁壬申");
  record.edited();
  await expect.poll(() => tab.chart?.birthDateTime.year).toBe(1991);
  await device.clock.advance(100);
  await expect.element(year).toHaveTextContent("19923岁壬申");
});

test("notes take the chart along as it is looked at, and find it themselves when opened by their address", async () => {
  const { tab, device } = await openZiwei();
  const navigator = await openInTest(<ZiweiDetailContent tab={tab} />);
  tab.stepHours(2);
  await page.getByRole("button", { name: "笔记" }).click();
  expect(navigator.top).toMatchObject({ name: "/ziwei/note?archiveId=7", argument: tab.shownChart });
  navigator.top?.close();
  await expect.poll(() => tab.record.savedNotes).toBe(1);

  const charts = () => device.http.sent.filter(({ path }) => path === "/member/archive/ziwei/7");
  const chartOn = async (view: ReactNode) => {
    await openInTest(view);
    await page.getByRole("button", { name: "命盘" }).last().click();
    return page.getByRole("dialog").last();
  };
  await expect
    .element(await chartOn(<ZiweiNotePage archiveId="7" chart={tab.shownChart} />))
    .toHaveTextContent("2001-06-12 18:00");
  expect(charts()).toHaveLength(1);
  await expect
    .element(await chartOn(<ZiweiNotePage archiveId="7" chart={undefined} />))
    .toHaveTextContent("2001-06-12 16:00");
});

test("a famous person cannot be edited, nor an hour be left that nobody knows", async () => {
  const person = { name: "阿贝尔", year: 1802, month: 8, day: 5, hour: 12, minute: 0, hourUnknown: 1 };
  await openZiwei({}, { "/member/archive/ziwei/7": person });
  const tab = new ZiweiTabState(new ShownRecord("7", true));
  await tab.load("record");
  await openInTest(<ZiweiDetailContent tab={tab} />);
  await expect.element(page.getByRole("button", { name: "今天" })).toBeVisible();
  expect(tab.record.hourUnknown).toBe(1);
  for (const name of ["编辑档案", "后一小时", "笔记"])
    await expect.element(page.getByRole("button", { name })).not.toBeInTheDocument();
});
