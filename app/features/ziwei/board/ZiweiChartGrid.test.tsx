import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { SCHOOLS } from "../ShownChart.ts";
import { openZiwei, tap } from "../ziweiInTest.ts";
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
  await show(await openZiwei(), 720, { availableHeight: 813 });
  expect(box("[data-key=place]").height).toBeCloseTo(813);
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

interface Written {
  readonly text: string;
  readonly palace: DOMRect;
  readonly box: DOMRect;
}

/** Each text of the palaces with its place, line by line. */
function writtenIn(palace: Element): readonly Written[] {
  const texts = document.createTreeWalker(palace, NodeFilter.SHOW_TEXT);
  const found: Written[] = [];
  for (let text = texts.nextNode(); text; text = texts.nextNode()) {
    const range = document.createRange();
    range.selectNodeContents(text);
    const element = text.parentElement;
    if (!element?.checkVisibility({ visibilityProperty: true })) continue;
    for (const box of range.getClientRects())
      if (box.width > 0) found.push({ text: text.textContent ?? "", palace: palace.getBoundingClientRect(), box });
  }
  return found;
}

const meet = (one: DOMRect, other: DOMRect) =>
  Math.min(one.right, other.right) - Math.max(one.left, other.left) > 1.5 &&
  Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > 1.5;

/** Where an arrow of 四化 runs. */
function pointsOn(arrow: SVGPathElement): readonly DOMPoint[] {
  const points = Array.from({ length: arrow.getTotalLength() }, (_, length) => arrow.getPointAtLength(length));
  return points.map((point) => point.matrixTransform(arrow.getScreenCTM() ?? undefined));
}

/** What an arrow strikes through. */
const struckIn = (palace: Element, texts: readonly Written[]) =>
  [...palace.querySelectorAll("path")]
    .flatMap(pointsOn)
    .flatMap(({ x, y }) =>
      texts.flatMap(({ text, box: { left, top, right, bottom } }) =>
        x > left + 1 && x < right - 1 && y > top + 2 && y < bottom - 2 ? [`→ ${text}`] : [],
      ),
    );

/** What stands outside its palace, or on something else. */
const strays = () =>
  [...document.querySelectorAll("[data-row]")].flatMap((element) => {
    const texts = writtenIn(element);
    if (struckIn(element, texts).length) return struckIn(element, texts);
    return texts.flatMap(({ text, palace, box }, place) => {
      const { left, top, right, bottom } = box;
      const isInside =
        left > palace.left - 1 && right < palace.right + 1 && top > palace.top - 1 && bottom < palace.bottom + 1;
      const met = texts.slice(place + 1).filter((other) => other.text !== text && meet(box, other.box));
      return [...(isInside ? [] : [text]), ...met.map((other) => `${text} ${other.text}`)];
    });
  });

const crowded = [
  ["an easy birth", { year: 2001, month: 6, day: 12, hour: 16, minute: 0 }],
  ["16 stars in 申", { year: 1979, month: 4, day: 11, hour: 5, minute: 30 }],
  ["17 stars in 申", { year: 1999, month: 3, day: 31, hour: 3, minute: 30, gender: 1 }],
  ["8 greater stars in 未", { year: 1980, month: 5, day: 15, hour: 6, minute: 30 }],
  ["自化 beside a star with two letters", { year: 1961, month: 9, day: 3, hour: 15, minute: 20 }],
  ["自化 of a star with two letters", { year: 2000, month: 10, day: 8, hour: 21, minute: 20 }],
] as const;

test.each(crowded)("no text leaves its palace or meets another: %s", async (_, birth) => {
  const everything = { ziweiShowLiuhuo: 1, ziweiShowLiuling: 1, ziweiSihuaShowRiganSihua: 1 } as const;
  const more = { ziweiSihuaShowSantaiBazuoEnguangTiangui: 1 } as const;
  const answers = { "/member/archive/ziwei/7": { name: "", gender: 0, ...birth } };
  const chart = await openZiwei({ ...everything, ...more }, answers);
  for (const region of ["CN", "TW"]) {
    await AppTranslations.setLocale({ language: "zh", region });
    for (const school of SCHOOLS) {
      chart.tab.selectSchool(school);
      chart.tab.selection.clear();
      chart.tab.selection.tapPalace(0);
      await show(chart, 375);
      expect(strays()).toEqual([]);
      chart.tab.selectToday();
      if (school === "三合") tap(chart.tab, "hourly", "未时");
      await show(chart, 375);
      expect(strays()).toEqual([]);
    }
  }
});
