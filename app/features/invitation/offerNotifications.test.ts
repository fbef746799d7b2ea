import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { offerNotifications } from "./offerNotifications.ts";

const told = "此设备暂时收不到通知，消息仍在“我的”里";

test.each([
  { does: "agrees", agrees: true, allowed: true, client: "C", hears: undefined },
  { does: "agrees, and the browser refuses", agrees: true, allowed: false, client: "C", hears: told },
  {
    does: "agrees, and no relay can be reached",
    agrees: true,
    allowed: true,
    client: undefined,
    late: 10_000,
    hears: told,
  },
  { does: "declines", agrees: false, allowed: true, client: "C", hears: undefined },
])(
  "who $does is asked once, and hears when no notification will come",
  async ({ agrees, allowed, client, late = 0, hears }) => {
    let permission: NotificationPermission = "default";
    const push = {
      permission: async () => permission,
      async request() {
        permission = allowed ? "granted" : "default";
        return allowed;
      },
      clientId: async () => client,
      stop: async () => {},
      clear: async () => {},
    };
    const { device, auth, navigator, ...app } = await testAccount(
      { "/app/push/key": "K", "/member/info/phoneInfo": null },
      { push },
    );
    await auth.login("S");
    const offered = offerNotifications();
    await expect.poll(() => navigator.stack.length).toBe(2);
    navigator.top?.close(agrees);
    await device.clock.advance(late);
    await offered;
    expect(app.told()).toBe(hears);
    expect(app.asked("/member/info/phoneInfo")).toEqual(agrees && allowed && client ? [{ cid: client }] : []);

    await offerNotifications();
    expect(navigator.stack).toHaveLength(1);
  },
);
