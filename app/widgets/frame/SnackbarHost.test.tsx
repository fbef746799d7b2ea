import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { SnackbarUtil, snackbarTimes } from "#app/core/SnackbarUtil.ts";
import { openInTest } from "../openInTest.tsx";

test("a tap sends a message away, and the next one is for what lies below", async () => {
  // On a busy machine it would leave by itself before the tap.
  snackbarTimes.rest = 60_000;
  await openInTest();
  SnackbarUtil.showInfo("已保存");
  const message = page.getByText("已保存");
  await expect.element(message).toBeVisible();
  await message.click();
  expect(SnackbarUtil.leaving).toBe(true);
  const { left, top } = message.element().getBoundingClientRect();
  expect(document.elementsFromPoint(left + 4, top + 4)).not.toContain(message.element());
});
