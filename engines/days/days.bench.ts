import { bench, describe } from "vitest";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { buildSnapshot } from "./buildSnapshot.ts";
import { calendarMonth } from "./calendarMonth.ts";
import { monthOf } from "./calendarPages.ts";

// Run it with `npx vitest bench --run --project node engines/days`.

describe("the almanac", () => {
  const first = monthOf(toDayNumber(1900, 1, 1));
  let month = first;
  // A month is remembered, so each one comes once; the sky of its year is known from the month before.
  bench("a month of 42 cells", () => void calendarMonth(month++), { iterations: 2000, time: 0 });

  let day = 0;
  bench("the page of a day", () => {
    day = (day % 28) + 1;
    buildSnapshot({ year: 2026, month: 6, day, hour: 12, minute: 0, second: 0 });
  });
});
