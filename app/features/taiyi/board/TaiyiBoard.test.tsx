/*
 * Draws real boards in a browser and checks them by position: which palace a click reaches, and
 * whether the names stay inside their palaces. Both tests take their charts from chartAt and draw
 * at a width of 343 pixels, on which the click positions depend.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { type Palace, spiritsIn, type TaiyiMethod, taiyiChart } from "#engines/taiyi/index.ts";
import { TaiyiBoard } from "./TaiyiBoard.tsx";

/**
 * The same clock serves as the birth and as today.
 */
function chartAt(year: number, month: number, day: number, hour: number, panStyle: TaiyiMethod["panStyle"] = 3) {
  const clock = { year, month, day, hour, minute: 30, second: 0 };
  const birth = { clock, zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
  return taiyiChart(birth, { panStyle, algorithm: 1, gender: 0, ziShiWeiMing: 1 }, clock);
}

test("each part of the board tells its palace", async () => {
  const taps: Palace[] = [];
  await openInTest(
    <div data-testid="board" style={{ width: 343 }}>
      <TaiyiBoard chart={chartAt(2025, 8, 1, 10)} onTap={(palace) => taps.push(palace)} />
    </div>,
  );
  const board = page.getByTestId("board");
  // Straight up, the middle, a corner, and the ring of numbers below the middle.
  for (const [x, y] of [
    [171, 20],
    [171, 171],
    [5, 5],
    [165, 212],
  ] as const)
    await board.click({ position: { x, y } });
  // Four clicks give three taps: the corner lies outside the round board and belongs to no palace.
  // The last click, a little left of straight down, reaches 子 through the ring of numbers.
  expect(taps).toEqual(["巳", "中", "子"]);
  await expect.element(page.getByRole("button", { name: "子宫 五行、客大、太乙" })).toBeVisible();
});

test("no name crosses a line, however many stand in a palace", async () => {
  // The remainders spread the charts over years, months, days and hours, with two styles in turn.
  // Days end at 28, so each date exists in its month.
  const charts = Array.from({ length: 400 }, (_, i) =>
    chartAt(1990 + (i % 40), 1 + (i % 12), 1 + (i % 28), i % 24, i % 2 ? 3 : 4),
  );
  // Counts the names in the fullest palace of a chart. Looking just at palaces where some spirit
  // stands is enough for that.
  const count = (chart: (typeof charts)[number]) =>
    Math.max(...Object.values(chart.spirits).map((palace) => spiritsIn(palace, chart).length));
  const fullest = charts.toSorted((a, b) => count(b) - count(a)).slice(0, 12);
  // Guards the test itself: without a palace of more than eight names, the crowded layout in two
  // columns might never be drawn.
  expect(count(fullest[0] as (typeof charts)[number])).toBeGreaterThan(8);
  await openInTest(
    <div style={{ width: 343 }}>
      {fullest.map((chart) => (
        <TaiyiBoard key={chart.accumulation} chart={chart} onTap={() => {}} />
      ))}
    </div>,
  );
  // Sixteen palaces and the middle make 17 for each board, 204 for twelve.
  await expect.poll(() => document.querySelectorAll("[data-palace]").length).toBe(17 * fullest.length);
  const crossing = [...document.querySelectorAll<SVGTextElement>("[data-palace] > text")].filter((name) => {
    const area = name.parentElement?.querySelector("path") as SVGPathElement;
    const [x, y, size] = ["x", "y", "font-size"].map((value) => Number(name.getAttribute(value))) as [
      number,
      number,
      number,
    ];
    // Characters leave a little of their square free.
    const [width, height] = [0.96 * size, 0.45 * size];
    // A name crosses a line if one of its four corners is outside the palace's outline. At size 10
    // the corners lie 9.6 to each side of its middle and 4.5 above and below.
    return [-1, 1].some((side) =>
      [-1, 1].some((end) => !area.isPointInFill({ x: x + side * width, y: y + end * height })),
    );
  });
  // Compared as texts, so that a failure names the palace and the spirit.
  expect(crossing.map((name) => `${name.parentElement?.ariaLabel} ${name.textContent}`)).toEqual([]);
});
