import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import type { LoginAnswer } from "#contract/account.ts";

/** What follows every login, wherever it began. */
export async function completeLogin({ sessionId, member }: LoginAnswer) {
  await locator.get(AuthController).login(sessionId, member);
  // What went wrong on the way is no matter any more.
  SnackbarUtil.dismiss();
  const app = locator.get(AppController);
  void app.init();
  app.refreshMainTabsAfterLogin();
}
