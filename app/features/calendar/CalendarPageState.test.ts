import { expect, test } from "vitest";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { monthOf } from "#engines/days/index.ts";
import { CalendarPageState, isInRange } from "./CalendarPageState.ts";

test("the calendar reaches from January 1500 to the first day of 2100", () => {
  const calendar = new CalendarPageState();
  const [first, last] = [toDayNumber(1500, 1, 1), toDayNumber(2100, 1, 1)];
  calendar.select(first);
  calendar.showMonth(calendar.month - 1);
  expect(calendar.month).toBe(monthOf(first));
  calendar.select(last);
  calendar.showMonth(calendar.month + 1);
  expect(calendar.month).toBe(monthOf(last));
  expect([first - 1, first, last, last + 1].map(isInRange)).toEqual([false, true, true, false]);
});

test("turning the pages chooses no day, choosing a day turns to its page", () => {
  const calendar = new CalendarPageState();
  const { selected, month } = calendar;
  calendar.showMonth(month + 1);
  expect(calendar.selected).toBe(selected);
  calendar.select(toDayNumber(1582, 10, 15));
  expect(calendar.month).toBe(monthOf(toDayNumber(1582, 10, 4)));
  expect(calendar.entries[1]?.date).toBe("1582年九月十九");
});
