import { expect, test } from "vitest";
import { localTime } from "#app/platform/clock.ts";
import { formatDateTime, readDateTime } from "./simpleDateTime.ts";

const now = localTime(Date.UTC(2024, 4, 1, 2, 15, 42), 480);

test.each([
  ["2024-01-31 10:20", "2024-01-31 10:20"],
  ["1990-5-6", "1990-05-06 00:00"],
  ["1400-05-06 08:00", "1500-05-06 08:00"],
  ["2150-05-06", "2100-05-06 00:00"],
  ["2023-02-30 08:00", "2023-03-02 08:00"],
  ["abc", "2024-05-01 10:15"],
  ["2024-13-01", "2024-05-01 10:15"],
  [undefined, "2024-05-01 10:15"],
])("%s reads as %s", (text, time) => {
  expect(formatDateTime(readDateTime(text, now))).toBe(time);
});
