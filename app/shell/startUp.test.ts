import { beforeEach, expect, test } from "vitest";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { outliveReload } from "#app/core/outliveReload.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { ArchiveSearch } from "#app/features/archive/ArchiveSearch.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { startUp } from "./startUp.ts";

const member = { isLogin: 1, hasArchive: 1 };
const start = async (answer: unknown, stored: Record<string, string> = {}, agreed = "true") => {
  const http = fakeHttp({ "/member/archive/hasBenRen": answer });
  const device = fakePlatform({ http, stored: { privacy_policy_agreed: agreed, ...stored } });
  setPlatform(device);
  if (stored.sessionId) await device.secrets.setText("sessionId", stored.sessionId);
  await startUp();
  return { device, tab: locator.get(AuthController).defaultMainTab };
};

beforeEach(() => setPlatform(fakePlatform()));

test("the archive is the first tab only for members with records who chose it, and nobody else waits for the server", async () => {
  const chosen = { config: '{"startPage":2,"sizhuOrder":1}', sessionId: "S" };
  expect((await start(member, chosen)).tab).toBe(1);
  const others = await start(member);
  expect([others.tab, others.device.http.sent]).toEqual([0, []]);
  expect((await start({ isLogin: 1, hasArchive: 0 }, chosen)).tab).toBe(0);
  expect((await start("nonsense", chosen)).tab).toBe(0);
});

test("a visitor finds nothing of somebody whose login has ended with their tab", async () => {
  await start(member, { config: '{"id":7,"startPage":2}', unread_message_count: "3" });
  expect([locator.get(SettingController).isKnown, locator.get(AppController).unreadMessageCount]).toEqual([false, 0]);
});

test("before consent the first picture waits for no server", async () => {
  const { device, tab } = await start(member, {}, "false");
  expect([tab, device.http.sent]).toEqual([0, []]);
});

test("what was typed, and the pages where it was, wait for their member to log in again, and nobody else finds them", async () => {
  await start(member);
  const page = "/edit-archive?id=7";
  /** What is typed on a page that a reload has opened anew, and where its user is after the next step. */
  const afterReload = async (step: (auth: AuthController) => Promise<void>) => {
    await startUp();
    const navigator = locator.get(Navigator);
    void navigator.push("/");
    void navigator.push(page);
    await step(locator.get(AuthController));
    let typed = "";
    outliveReload(
      "question",
      () => typed || undefined,
      (before: string) => {
        typed = before;
      },
    ).stop();
    return [typed, navigator.currentRoute];
  };
  const question = "何时出行？";
  const type = () =>
    outliveReload(
      "question",
      () => question,
      () => {},
    ).stop();
  type();
  for (const step of [
    (auth: AuthController) => auth.login("first", "7"),
    (auth: AuthController) => auth.expire(),
    (auth: AuthController) => auth.login("again", "7"),
    (auth: AuthController) => auth.expire(),
  ])
    expect(await afterReload(step)).toEqual([question, page]);
  expect(await afterReload((auth) => auth.login("other", "8"))).toEqual(["", "/"]);
  type();
  await afterReload((auth) => auth.expire());
  expect(await afterReload((auth) => auth.logout())).toEqual(["", page]);
});

test("whom a member has searched for is gone with him, though his page is still open for a moment", async () => {
  await start(member);
  const auth = locator.get(AuthController);
  await auth.login("first", "7");
  const search = new ArchiveSearch("", true);
  search.setName("李白");
  search.setFilter({ gender: "1" });
  await auth.logout();
  expect(new ArchiveSearch("", true).name).toBe("");
});
