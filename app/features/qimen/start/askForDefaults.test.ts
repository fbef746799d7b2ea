import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { askForDefaults } from "./askForDefaults.tsx";

test("the first question stays until it is answered", async () => {
  const { auth, navigator } = await testAccount({});
  await auth.login("S");
  void askForDefaults();
  await expect.poll(() => navigator.top?.kind).toBe("dialog");
  expect(navigator.top?.barrierDismissible).toBe(false);
});
