import { expect, test } from "vitest";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { DiscoverHolidayPageState } from "./DiscoverHolidayPageState.ts";

test("days are counted from the present one also after a night, and from a chosen one as long as it is shown", async () => {
  const device = fakePlatform();
  setPlatform(device);
  const pages = ["", "2024-05-01 12:00"].map((date) => new DiscoverHolidayPageState(date));
  const left = () =>
    pages.map(
      ({ groups }) => groups.flatMap(({ items }) => items).find(({ name }) => name === "端午节")?.daysFromToday,
    );
  expect(left()).toEqual([40, 40]);
  await device.clock.advance(14 * 3_600_000);
  expect(left()).toEqual([39, 40]);
  for (const page of pages) page.dispose();
});
