import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { DiscoverHolidayPage } from "./DiscoverHolidayPage.tsx";

test("a list leaves nothing behind for the next one, which opens at its top when nothing has passed", async () => {
  // 清明节 and 上巳节 share a day of this year.
  await openInTest(<DiscoverHolidayPage date="2030-01-01" />);
  const names = () => page.getByRole("heading", { level: 3 }).elements().length;
  await page.getByRole("button", { name: "传统节日" }).click();
  await expect.poll(names).toBe(13);
  const list = () => page.getByRole("heading", { name: "2030" }).element().closest("section")?.parentElement as Element;
  list().scrollTop = 300;
  await page.getByRole("button", { name: "现代节日" }).click();
  await expect.poll(names).toBe(10);
  expect(list().scrollTop).toBe(0);
});
