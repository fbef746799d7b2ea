import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { OneClickLoginService } from "./OneClickLoginService.ts";

/** Once the user has consented, and again whenever the app comes to the front. */
export function prepareOneClickLogin(): Promise<void> {
  if (locator.has(OneClickLoginService)) return locator.get(OneClickLoginService).recheckPreLoginStatus();
  const service = new OneClickLoginService();
  locator.put(OneClickLoginService, service);
  locator.get(AuthController).onSessionChange((signedIn) => {
    if (!signedIn) service.clearPreLoginData();
  });
  return service.ensurePreLoginReady();
}
