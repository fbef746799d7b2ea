import { when } from "mobx";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";

/**
 * Resolves when the login page that is open has closed; nothing when none is. A reload opens the pages below it anew, and
 * they ask for a login while the user is still at it.
 */
export function openLoginPageCloses(): Promise<void> | undefined {
  const navigator = locator.has(Navigator) ? locator.get(Navigator) : undefined;
  const open = navigator?.stack.findLast(({ name }) => name?.split("?")[0] === "/login");
  return open && when(() => !navigator?.stack.includes(open));
}
