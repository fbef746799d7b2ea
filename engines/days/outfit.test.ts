/*
 * Checks both halves of a day's outfit: the colours, which follow from the day, and the clothes,
 * which follow from the temperature or, without one, from the month. Garment texts carry no tier
 * number, so the tests recover it from the opening words of the men's text.
 */
import { expect, test } from "vitest";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { luckyColors } from "./luckyColors.ts";
import { outfitsFor } from "./outfit.ts";

const day = toDayNumber(2026, 6, 19);

test.each([
  [
    toDayNumber(2026, 6, 19),
    "大吉红色系橙色系 次吉绿色系青色系 平和黑色系蓝色系 不宜白色系金银色系 慎用黄色系棕咖色系",
  ],
  [
    toDayNumber(2026, 6, 18),
    "大吉绿色系青色系 次吉黑色系蓝色系 平和白色系金银色系 不宜黄色系棕咖色系 慎用红色系橙色系",
  ],
])("the colours of day %i follow from the element of its stem", (day, columns) => {
  const told = luckyColors(day).map(({ level, systems }) => level + systems.map(({ name }) => name).join(""));
  expect(told.join(" ")).toBe(columns);
});

/** What a man wears, by its first words. */
const clothes = { 厚外套: 1, 薄大衣: 2, "衬衫、": 3, 短袖衬衫: 4, "短袖、": 5 };
/**
 * The comma in 短袖、 keeps tier 5 apart from 短袖衬衫 of tier 4. A text with no known opening gives
 * undefined.
 */
const tierOf = (day: number, temperature?: number) => {
  const [{ garments }] = outfitsFor(day, temperature);
  return Object.entries(clothes).find(([word]) => garments.startsWith(`可优先选择${word}`))?.[1];
};

test("clothes go by the temperature, and without one by the month's season", () => {
  // 10, 20 and 30 still belong to the colder tier: 10 exceeds no limit and gives 2, 10.1 exceeds
  // one and gives 2 + 1 = 3.
  expect([-0.5, 0, 10, 10.1, 20, 30, 30.5].map((temperature) => tierOf(day, temperature))).toEqual([
    1, 2, 2, 3, 3, 4, 5,
  ]);
  // The first two days lie on either side of the term that opens the 寅 month, so winter's tier 1
  // turns into spring's 2 overnight.
  const days = [
    toDayNumber(2026, 2, 3),
    toDayNumber(2026, 2, 4),
    day,
    toDayNumber(2026, 9, 20),
    toDayNumber(2026, 12, 20),
  ];
  expect(days.map((each) => tierOf(each))).toEqual([1, 2, 4, 3, 1]);
});

test("men have the first of the best colours, women the second", () =>
  expect(outfitsFor(day).map(({ system }) => system.name)).toEqual(["红色系", "橙色系"]));
