import { expect, test } from "vitest";
import { Event } from "./Event.ts";

const dayOf = (data: string, year: number) => {
  const day = new Event("", data).getSolarDay(year);
  return day && `${day.year}-${day.month}-${day.day}`;
};

test.each([
  ["a solar day", "@0ZV__000", 2024, "2024-5-1"],
  ["month 13 is the next January", "@0hV__000", 2024, "2025-1-1"],
  ["a day that a short month lacks", "@0Yz__000", 2024, undefined],
  ["the same, counted on from the last day", "@0YzV_000", 2024, "2024-5-1"],
  ["the same, taken back into the month", "@0YzU_000", 2024, "2024-4-30"],
  ["the second Sunday of May", "@1ZW__000", 2024, "2024-5-12"],
  ["the last Monday of March", "@1XUV_000", 2024, "2024-3-25"],
  ["week 0 is no week", "@1X___000", 2024, undefined],
  ["a lunar day", "@2cj__000", 2024, "2024-9-17"],
  ["the day before the lunar new year", "@2hV_U000", 2024, "2025-1-28"],
  ["the day of a term", "@3b___000", 2024, "2024-4-4"],
  ["the first 寅 day from a term on", "@5sW__000", 2024, "2024-12-28"],
  ["not before its first year", "@0Xg__0_Q", 1978, undefined],
  ["from its first year on", "@0Xg__0_Q", 1979, "1979-3-12"],
  ["no known type", "@_____000", 2024, undefined],
])("%s", (_, data, year, day) => {
  expect(dayOf(data, year)).toBe(day);
});

test("the builder writes rules such as those of the dog days", () => {
  const starts = [
    Event.builder().termHeavenStem(12, 6, 20),
    Event.builder().termHeavenStem(12, 6, 30),
    Event.builder().termHeavenStem(15, 6, 0),
  ].map((builder) => String(builder.build().getSolarDay(2024)));
  expect(starts).toEqual(["2024年7月15日", "2024年7月25日", "2024年8月14日"]);
});
