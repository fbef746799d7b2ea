import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { openInTest } from "../openInTest.tsx";
import { TabPager } from "./TabPager.tsx";

test("a pager is as high as its page in sight, and nothing can push that page out of it", async () => {
  await openInTest(
    <TabPager hasNaturalHeight index={0} onChanged={() => {}}>
      {[<p key="short">短</p>, <div key="long" style={{ height: 900 }} />]}
    </TabPager>,
  );
  const shown = page.getByText("短");
  await expect.element(shown).toBeVisible();
  const pager = shown.element().closest("[data-natural]") as HTMLElement;
  expect(pager.clientHeight).toBeLessThan(100);
  // A browser does so when a field is to stand above the keyboard.
  pager.scrollTo({ top: 50, behavior: "instant" });
  expect(pager.scrollTop).toBe(0);
});
