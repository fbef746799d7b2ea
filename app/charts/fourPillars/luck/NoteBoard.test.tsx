import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import type { LifeTime } from "#contract/notes.ts";
import { luckInTest } from "./luckInTest.ts";
import { NoteBoard } from "./NoteBoard.tsx";

const periods = luckInTest();

function Board({ onDoubleTap }: { onDoubleTap: (time: LifeTime) => void }) {
  const [year, select] = useState(2026);
  const [hasYears, showYears] = useState(false);
  const board = { periods, year, hasYears, onDoubleTap };
  return <NoteBoard {...board} onSelect={select} onYearsChanged={showYears} />;
}

test("a period stands for its first year, and arrow keys walk through all years", async () => {
  settingsInTest();
  const meet = vi.fn();
  await render(<Board onDoubleTap={meet} />);
  const radio = (name: string) => page.getByRole("radio", { name });
  expect(page.getByRole("radio").elements()).toHaveLength(10);
  await radio("2006年 壬辰").click();
  await page.getByRole("switch", { name: "显示所有流年" }).click();
  await expect.element(radio("2006年 丙戌")).toBeChecked();

  await radio("2009年 己丑").click();
  await userEvent.keyboard("{ArrowRight}{ArrowDown}");
  await expect.element(radio("2020年 庚子")).toBeChecked();
  await expect.element(radio("2016年 辛卯")).toBeChecked();

  await radio("2001年 小运").dblClick();
  await radio("2001年 辛巳").dblClick();
  expect(meet.mock.calls.flat()).toEqual([
    { yearType: 2, year: 2001, ganZhi: "小运" },
    { yearType: 1, year: 2001, ganZhi: "辛巳" },
  ]);
});

test("the years of small luck have neither spirits nor a stage in common", async () => {
  settingsInTest();
  const board = { periods, year: 2026, taiSui: "辰", hasYears: false, onSelect() {}, onYearsChanged() {} };
  const { container } = await render(<NoteBoard {...board} />);
  const cells = [...container.querySelectorAll("[data-edge] > :first-child")].map((cell) => cell.textContent);
  expect(cells).toEqual(["-", "-", ""]);
});
