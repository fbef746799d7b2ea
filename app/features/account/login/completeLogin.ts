import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";

/** What follows every login, wherever it began. */
export async function completeLogin(sessionId: string) {
  await locator.get(AuthController).login(sessionId);
  const app = locator.get(AppController);
  void app.init();
  app.refreshMainTabsAfterLogin();
}
