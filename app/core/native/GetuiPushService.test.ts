import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { GetuiPushService } from "./GetuiPushService.ts";

/** A phone whose way is known after so many questions. */
async function phone({
  key = "K" as string | null,
  failures = 0,
  permission = "granted" as NotificationPermission,
} = {}) {
  let asked = 0;
  let notifications = 1;
  const push = {
    permission: async () => permission,
    request: async () => true,
    clientId: async (key: string) => (asked++ < failures ? undefined : `client of ${key}`),
    stop: async () => {},
    async clear() {
      notifications = 0;
    },
  };
  const app = await testAccount({ "/app/push/key": key, "/member/info/phoneInfo": null }, { push });
  await app.auth.login("S");
  const times: number[] = [];
  const start = app.device.clock.now();
  const { clientId } = push;
  push.clientId = (key) => {
    times.push((app.device.clock.now() - start) / 1000);
    return clientId(key);
  };
  return { ...app, times, notifications: () => notifications, sent: () => app.asked("/member/info/phoneInfo") };
}

test("the server learns how the device is reached, however late that is known", async () => {
  const app = await phone({ failures: 3 });
  const known = GetuiPushService.uploadPhoneInfo();
  await app.device.clock.advance(9000);
  expect([await known, app.times, app.sent()]).toEqual([true, [0, 1, 4, 9], [{ cid: "client of K" }]]);
});

test("after five more tries it is left alone, and after a logout at once", async () => {
  const never = await phone({ failures: 99 });
  const known = GetuiPushService.uploadPhoneInfo();
  await never.device.clock.advance(100_000);
  expect([await known, never.times]).toEqual([false, [0, 1, 4, 9, 19, 39]]);

  const again = GetuiPushService.uploadPhoneInfo();
  await never.device.clock.advance(0);
  await GetuiPushService.stop();
  await never.device.clock.advance(1000);
  expect([await again, never.times.length, never.sent()]).toEqual([false, 7, []]);
  expect(never.notifications()).toBe(0);
});

test("nothing is subscribed or sent without the user's leave, or to a server that pushes nothing", async () => {
  const refusing = await phone({ permission: "default" });
  expect(await GetuiPushService.uploadPhoneInfo()).toBe(false);
  expect(refusing.device.http.sent.map(({ path }) => path)).not.toContain("/app/push/key");
  const silent = await phone({ key: null });
  expect(await GetuiPushService.uploadPhoneInfo()).toBe(false);
  expect([silent.asked("/app/push/key").length, silent.times, silent.sent()]).toEqual([1, [], []]);
});
