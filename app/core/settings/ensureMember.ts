import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { SettingController } from "./SettingController.ts";

/**
 * Lets a visitor log in before anything is decided by settings or replaces them: whoever comes has settings of their own.
 * Yields whether a member is there.
 */
export async function ensureMember(): Promise<boolean> {
  const settings = locator.get(SettingController);
  const auth = locator.get(AuthController);
  if (!auth.hasLogin && (await locator.get(Navigator).push<boolean>("/login")) !== true) return false;
  if (!settings.isKnown) await settings.loadConfig();
  return auth.hasLogin;
}
