import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { fakeClock } from "#app/platform/fakeClock.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { CalendarPage } from "./CalendarPage.tsx";

test("a month of six weeks shows its last day on a small phone too", async () => {
  await page.viewport(360, 560);
  setPlatform(fakePlatform({ clock: fakeClock(Date.UTC(2024, 5, 1)) }));
  await openInTest(<CalendarPage isChoosing={false} />);
  const month = page.getByRole("group", { name: "2024年6月" });
  const { left, bottom } = month
    .getByRole("button", { name: /^6月30日/ })
    .element()
    .getBoundingClientRect();
  expect(document.elementFromPoint(left + 10, bottom - 1)?.textContent).toContain("30");
});
