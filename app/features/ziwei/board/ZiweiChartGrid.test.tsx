import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { SCHOOLS } from "../ShownChart.ts";
import { openZiwei } from "../ziweiInTest.ts";
import { ZiweiChartGrid } from "./ZiweiChartGrid.tsx";

afterEach(() => AppTranslations.setLocale({ language: "zh", region: "CN" }));

type Chart = Awaited<ReturnType<typeof openZiwei>>;
type Options = Omit<Parameters<typeof ZiweiChartGrid>[0], "shown" | "centre">;

const show = ({ shown }: Chart, width: number, options: Options = {}) =>
  openInTest(
    <div data-key="place" style={{ width }}>
      <ZiweiChartGrid shown={shown()} centre={null} {...options} />
    </div>,
  );
const box = (selector: string) => document.querySelector(selector)?.getBoundingClientRect() ?? new DOMRect();
const palace = (name: string) => `[aria-label^="${name}"]`;

test("the palaces stand around the board by their branches", async () => {
  await show(await openZiwei(), 375, { onPalaceTap: () => {} });
  expect(box("[data-key=place]").height).toBeCloseTo(542);
  expect(box(palace("官禄宫 庚 寅 七杀"))).toMatchObject({ left: 15, top: 399, width: 86.25, height: 128 });
  const south = page.getByText("正南方").element().getBoundingClientRect();
  const horse = box(palace("财帛宫 甲 午"));
  expect(south.left + south.width / 2).toBeCloseTo(horse.left + horse.width / 2, -1);
  expect(south.bottom).toBeLessThan(horse.top);
});

test("where there is room the board grows as a whole", async () => {
  await page.viewport(720, 1100);
  await show(await openZiwei(), 720, { availableHeight: 1000 });
  expect(box("[data-key=place]").height).toBeCloseTo(750);
});

test("a tap acts at once, and a second one only opens the palace; keys do both", async () => {
  const [onPalaceTap, onPalaceDoubleTap] = [vi.fn(), vi.fn()];
  await show(await openZiwei(), 375, { onPalaceTap, onPalaceDoubleTap });
  const button = page.getByRole("button", { name: "命宫 戊 戌 贪狼" });
  await button.dblClick();
  expect([onPalaceTap.mock.calls, onPalaceDoubleTap.mock.calls]).toEqual([[[8]], [[8]]]);
  await userEvent.keyboard(" ");
  await userEvent.keyboard("{Enter}");
  expect([onPalaceTap.mock.calls, onPalaceDoubleTap.mock.calls]).toEqual([
    [[8], [8]],
    [[8], [8]],
  ]);
});

/** What stands outside its palace. */
const strays = () =>
  [...document.querySelectorAll("[data-row]")].flatMap((palace) => {
    const room = palace.getBoundingClientRect();
    const texts = document.createTreeWalker(palace, NodeFilter.SHOW_TEXT);
    const found: string[] = [];
    for (let text = texts.nextNode(); text; text = texts.nextNode()) {
      const range = document.createRange();
      range.selectNodeContents(text);
      const { left, top, right, bottom, width } = range.getBoundingClientRect();
      const isShown = width > 0 && text.parentElement?.checkVisibility({ visibilityProperty: true });
      const isInside = left > room.left - 1 && right < room.right + 1 && top > room.top - 1 && bottom < room.bottom + 1;
      if (isShown && !isInside && !text.parentElement?.closest("svg")) found.push(text.textContent ?? "");
    }
    return found;
  });

test.each([320, 375, 768])("no text leaves its palace on a board %i wide", async (width) => {
  await page.viewport(width, 900);
  const chart = await openZiwei({ ziweiShowLiuhuo: 1, ziweiShowLiuling: 1, ziweiSihuaShowRiganSihua: 1 });
  for (const region of ["CN", "TW"]) {
    await AppTranslations.setLocale({ language: "zh", region });
    for (const school of SCHOOLS) {
      chart.tab.selectSchool(school);
      chart.tab.selection.clear();
      chart.tab.selection.tapPalace(0);
      await show(chart, width);
      expect(strays()).toEqual([]);
      chart.tab.selectToday();
      await show(chart, width);
      expect(strays()).toEqual([]);
    }
  }
});

test("on a narrow board ages make room for the name beside them", async () => {
  await show(await openZiwei(), 320);
  const bath = page.getByText("沐浴").element().getBoundingClientRect();
  const ages = page
    .getByText(/^小限/)
    .elements()
    .map((line) => line.getBoundingClientRect());
  const beside = ages.filter(({ top, bottom }) => top < bath.bottom && bottom > bath.top);
  expect(beside).not.toEqual([]);
  expect(beside.filter(({ left, right }) => left < bath.right && right > bath.left)).toEqual([]);
});
