import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import type { HttpRequest } from "#app/platform/http.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { Codes } from "#server/account/Codes.ts";
import { digestOf } from "#server/account/sessions.ts";
import { questions } from "#server/questions.ts";
import { schema } from "#server/schema.ts";
import { Store } from "#server/store/Store.ts";
import { sql } from "#server/store/sql.ts";

/** A server in memory, and one member's phones: each call starts a new one. Yields the settings as it has them. */
export async function openServerInMemory() {
  const now = () => Date.UTC(2025, 1, 10, 4);
  const store = await Store.open(":memory:", schema);
  await store.writeAll([
    sql`insert into member (id, nickname, created) values (3, '', 0)`,
    sql`insert into session (digest, member, active) values (${digestOf("s")}, 3, ${now()})`,
  ]);
  const server = questions({ store, now, codes: new Codes(now, () => {}) });
  const send = async ({ method, url, headers, body }: HttpRequest) => {
    const answer = await server.request(url, { method, headers, ...(body && { body }) });
    return { status: answer.status, text: await answer.text() };
  };
  return async () => {
    const device = fakePlatform({ http: { sent: [], send } });
    setPlatform(device);
    const auth = new AuthController();
    locator.put(AuthController, auth);
    locator.put(AppController, new AppController());
    await auth.login("s");
    const settings = new SettingController();
    locator.put(SettingController, settings);
    await settings.loadConfig();
    return { device, settings };
  };
}
