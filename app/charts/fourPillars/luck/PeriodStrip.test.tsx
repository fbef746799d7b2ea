import { useState } from "react";
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import type { Period } from "./Period.ts";
import { PeriodStrip } from "./PeriodStrip.tsx";

const periods = (count: number): readonly Period[] =>
  Array.from({ length: count }, (_, i) => ({
    ...{ label: `${2000 + i}`, tianGan: "甲", diZhi: "子", shiShenList: ["比", "印"], xingYun: "沐浴" },
    heChongList: i === 1 ? [{ name: "年月", type: 1 }] : [],
  }));

function Strip({ initial, periods, width = 374 }: { initial: number; periods: readonly Period[]; width?: number }) {
  const [selected, select] = useState(initial);
  return (
    <div style={{ width }}>
      <PeriodStrip level="year" periods={periods} selected={selected} onSelect={select} />
    </div>
  );
}

test.each([
  [30, 24, 19],
  [12, 11, 2],
  [30, 28, 20],
  [11, 3, 0],
])("of %i periods with number %i selected, number %i stands first", async (count, selected, first) => {
  settingsInTest();
  const { container } = await render(<Strip initial={selected} periods={periods(count)} />);
  const strip = container.querySelector("[role=radiogroup]")?.parentElement?.parentElement as HTMLElement;
  expect(Math.round(strip.scrollLeft / 34)).toBe(first);
});

test("years stand apart also where enlarged text leaves little room", async () => {
  settingsInTest();
  const screen = await render(<Strip initial={20} periods={periods(30)} width={240} />);
  const years = [20, 21].map((year) => screen.getByText(`20${year}`, { exact: true }).element());
  const [first, next] = years.map((year) => {
    const text = document.createRange();
    text.selectNodeContents(year);
    return text.getBoundingClientRect();
  });
  expect(next?.left).toBeGreaterThanOrEqual(first?.right ?? 0);
  expect(next?.right).toBeLessThan(240);
});

test("a tap selects without moving the strip, and arrow keys walk to what is out of sight", async () => {
  settingsInTest();
  const screen = await render(<Strip initial={0} periods={periods(30)} />);
  const strip = screen.container.querySelector("[role=radiogroup]")?.parentElement?.parentElement as HTMLElement;
  strip.scrollLeft = 50;
  await screen.getByRole("radio", { name: "2001年 甲子" }).click({ position: { x: 30, y: 20 } });
  expect(strip.scrollLeft).toBe(50);
  await expect.element(screen.getByText("年柱天克地冲")).toBeVisible();
  await userEvent.keyboard("{End}");
  await expect.element(screen.getByRole("radio", { name: "2029年 甲子" })).toBeChecked();
  expect(Math.round(strip.scrollLeft / 34)).toBe(20);
});
