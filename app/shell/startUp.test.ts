import { beforeEach, expect, test } from "vitest";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { startUp } from "./startUp.ts";

const member = { isLogin: 1, hasArchive: 1 };
const start = async (answer: unknown, stored: Record<string, string> = {}, agreed = "true") => {
  const http = fakeHttp({ "/member/archive/hasBenRen": answer });
  const device = fakePlatform({ http, stored: { privacy_policy_agreed: agreed, ...stored } });
  setPlatform(device);
  await startUp();
  return { device, tab: locator.get(AuthController).defaultMainTab };
};

beforeEach(() => setPlatform(fakePlatform()));

test("the archive is the first tab only for members with records who chose it, and nobody else waits for the server", async () => {
  const chosen = { config: '{"startPage":2,"sizhuOrder":1}' };
  expect((await start(member, chosen)).tab).toBe(1);
  const others = await start(member);
  expect([others.tab, others.device.http.sent]).toEqual([0, []]);
  expect((await start({ isLogin: 1, hasArchive: 0 }, chosen)).tab).toBe(0);
  expect((await start("nonsense", chosen)).tab).toBe(0);
});

test("before consent the first picture waits for no server, and an unfinished birth is forgotten", async () => {
  const { device, tab } = await start(member, { index_form_params: "{}" }, "false");
  expect(tab).toBe(0);
  expect(device.http.sent).toEqual([]);
  expect(await device.preferences.text("index_form_params")).toBeUndefined();
});

test("what was typed waits for whoever has to log in, and goes with a member who leaves", async () => {
  const { device } = await start(member);
  const auth = locator.get(AuthController);
  const kept = () => Promise.all(["index_form_params", "typed_texts"].map((key) => device.preferences.text(key)));
  await device.preferences.setText("index_form_params", "{}");
  await device.preferences.setText("typed_texts", '{"question":"何时出行？"}');
  for (const session of ["first", "second"]) {
    await auth.expire();
    await auth.login(session);
  }
  expect(await kept()).toEqual(["{}", '{"question":"何时出行？"}']);
  await auth.logout();
  expect(await kept()).toEqual([undefined, undefined]);
});
