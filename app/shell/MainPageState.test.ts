import { expect, test, vi } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { MainPageState } from "./MainPageState.ts";

test("the archive is asked on the next day whose birthday it is, while it is in front", async () => {
  const { open, device } = await testAccount({});
  const { state } = open("/", (page) => new MainPageState(page, 1, ""));
  const refresh = vi.fn();
  for (const tab of state.tabs) tab.refresh = refresh;
  await device.clock.advance(14 * 3_600_000);
  expect(refresh).toHaveBeenCalledOnce();
  state.select(0, false);
  await device.clock.advance(24 * 3_600_000);
  expect(refresh).toHaveBeenCalledOnce();
  state.dispose();
});
