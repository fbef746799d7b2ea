import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { DoubleTapTipState } from "./DoubleTapTipState.ts";
import { ZiweiDetailContent } from "./ZiweiDetailContent.tsx";
import { ZiweiNotePage } from "./ZiweiNotePage.tsx";
import { openZiwei } from "./ziweiInTest.ts";

test("the tip goes for good, and the palaces open without it too", async () => {
  const { tab, shown } = await openZiwei();
  const openPalace = vi.fn();
  await openInTest(<ZiweiDetailContent tab={tab} openPalace={openPalace} />);
  await page.getByRole("button", { name: "不再提示" }).click();
  await page.getByRole("button", { name: /^命宫/ }).dblClick();
  expect(openPalace).toHaveBeenCalledWith(shown(), 8);
  const later = new DoubleTapTipState();
  await new Promise((resolve) => setTimeout(resolve));
  expect(later.isShown).toBe(false);
});

test("notes take the chart along as it is looked at, and find it themselves when opened by their address", async () => {
  const { tab, device } = await openZiwei();
  const navigator = await openInTest(<ZiweiDetailContent tab={tab} />);
  tab.stepHours(2);
  await page.getByRole("button", { name: "笔记" }).click();
  expect(navigator.top).toMatchObject({ name: "/ziwei/note?archiveId=7", argument: tab.shownChart });

  const asked = device.http.sent.length;
  const chartOn = async (view: ReactNode) => {
    await openInTest(view);
    await page.getByRole("button", { name: "命盘" }).last().click();
    return page.getByRole("dialog").last();
  };
  await expect
    .element(await chartOn(<ZiweiNotePage archiveId="7" chart={tab.shownChart} />))
    .toHaveTextContent("2001-06-12 18:00");
  expect(device.http.sent).toHaveLength(asked);
  await expect
    .element(await chartOn(<ZiweiNotePage archiveId="7" chart={undefined} />))
    .toHaveTextContent("2001-06-12 16:00");
});
