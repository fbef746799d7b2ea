import { when } from "mobx";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";

/** Waits until nothing covers a page any more; false when it was closed meanwhile. */
export async function inFront(page: Page): Promise<boolean> {
  const navigator = locator.get(Navigator);
  await when(() => navigator.top === page || !navigator.stack.includes(page));
  return page.isOpen;
}
