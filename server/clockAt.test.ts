import { expect, test } from "vitest";
import { clockAt } from "./clockAt.ts";

test.each([
  // Its clocks were put back no more from 2026 on.
  ["America/Vancouver", "2027-01-21T00:20:00Z", "2027-01-20 17:20:00"],
  ["Australia/Sydney", "2027-01-20T13:30:00Z", "2027-01-21 00:30:00"],
  ["Europe/London", "2024-03-31T00:59:00Z", "2024-03-31 00:59:00"],
  ["Europe/London", "2024-03-31T01:00:00Z", "2024-03-31 02:00:00"],
  // They show half past one twice.
  ["America/New_York", "2024-11-03T05:30:00Z", "2024-11-03 01:30:00"],
  ["America/New_York", "2024-11-03T06:30:00Z", "2024-11-03 01:30:00"],
])("the clocks of %s show %s as %s", (zone, moment, clock) => {
  expect(clockAt(zone, Date.parse(moment))).toBe(clock);
});
