import type { BrowserContext, Page } from "playwright";
import { expect, test } from "vitest";
import type { PushMessage } from "#contract/push.ts";
import { agree, openApp, openMember, openServer, withWorker } from "./openApp.ts";

/**
 * A browser whose user allows notifications when he is asked. Its relay is this test, which hands the server's messages
 * to the worker.
 */
async function withRelay(page: Page) {
  const context = page.context();
  const origin = new URL(page.url()).origin;
  await context.addInitScript(() => {
    let permission: NotificationPermission = "default";
    Object.defineProperty(Notification, "permission", { get: () => permission });
    Notification.requestPermission = async () => {
      permission = "granted";
      return permission;
    };
    const keys = { p256dh: "p".repeat(87), auth: "a".repeat(22) };
    PushManager.prototype.subscribe = async () => ({ endpoint: "https://relay.test/phone", keys }) as never;
  });
  const devtools = await context.newCDPSession(page);
  const registered = new Promise<string>((resolve) =>
    devtools.on("ServiceWorker.workerRegistrationUpdated", ({ registrations: [registration] }) => {
      if (registration) resolve(registration.registrationId);
    }),
  );
  await devtools.send("ServiceWorker.enable");
  const registrationId = await registered;
  return (message: PushMessage) =>
    devtools.send("ServiceWorker.deliverPushMessage", { origin, registrationId, data: JSON.stringify(message) });
}

/**
 * What the worker shows from now on. The browser itself cannot be asked: without a screen older ones show nothing, and
 * newer ones forget a notification when they are asked while it appears.
 */
async function followNotifications(context: BrowserContext) {
  const worker = context.serviceWorkers()[0] ?? (await context.waitForEvent("serviceworker"));
  await worker.evaluate(() => {
    const shown: object[] = [];
    const { registration } = globalThis as never as { registration: ServiceWorkerRegistration };
    Object.assign(globalThis, { shown });
    registration.showNotification = async (title, options) => void shown.push({ title, ...options });
  });
  return () =>
    worker.evaluate(() => (globalThis as never as { shown: (NotificationOptions & { title: string })[] }).shown);
}

test("who invites somebody is asked once, told when the form is filled in, and led to the record", async () => {
  const pushed: PushMessage[] = [];
  const server = await openServer({
    origin: "https://tesmir.test",
    async deliverPush(_, message) {
      pushed.push(message);
      return true;
    },
  });
  const page = await openMember(server, undefined, withWorker);
  const deliver = await withRelay(page);
  await page.reload();
  const tab = (name: string) => page.getByRole("navigation").getByRole("button", { name });
  const invite = async () => {
    await tab("排盘").click();
    await page.getByRole("button", { name: "更多" }).click();
    const answer = page.waitForResponse(/invitation\/add/);
    await page.getByRole("button", { name: "邀请填写" }).click();
    const card = page.getByRole("dialog", { name: "分享" });
    await card.getByRole("button", { name: "取消" }).click();
    await card.waitFor({ state: "detached" });
    return (await (await answer).json()).data.qrcode as string;
  };
  const link = await invite();
  const known = page.waitForResponse(/phoneInfo/);
  await page.getByRole("dialog").getByRole("button", { name: "开启" }).click();
  await known;
  await invite();
  expect(await page.getByRole("dialog").count()).toBe(0);

  const guest = await openApp(link);
  await agree(guest);
  for (const name of ["王小明", "王小红"]) {
    await guest.getByRole("textbox", { name: "姓名" }).fill(name);
    await guest.getByRole("button", { name: /^出生时间/ }).click();
    await guest.getByRole("dialog").getByRole("button", { name: "确定" }).click();
    await guest.getByRole("button", { name: "提交" }).click();
    await guest.getByRole("button", { name: "再填一位" }).click();
  }
  await expect.poll(() => pushed.length).toBe(2);
  const shown = await followNotifications(page.context());
  for (const message of pushed) await deliver(message);
  await expect.poll(shown).toHaveLength(2);
  const notifications = await shown();
  const [first, second] = ["王小明", "王小红"].map((name) => notifications.find(({ body }) => body === name));
  expect(first).toMatchObject({ title: "新增邀请填写档案", data: expect.stringContaining("host=message") });

  // An agreement in a window of its own is not the app.
  const agreement = await page.context().newPage();
  await agreement.goto(`${server.url}/userAgreement`);
  // No test can tap a notification, and without a tap the browser does not bring a window to the front.
  const [worker] = page.context().serviceWorkers();
  await worker?.evaluate(
    (link) => (globalThis as never as { show(link: string): Promise<void> }).show(link).catch(() => {}),
    first?.data,
  );
  await page.waitForURL(/detail\?archiveId=1/);

  // Where no window is open, the link starts the app.
  await page.goto(server.url + second?.data);
  await page.waitForURL(/detail\?archiveId=2/);
  await page.goto(`${server.url}/message`);
  // That of the registration.
  await expect.poll(() => page.getByRole("img", { name: "未读" }).count()).toBe(1);
});
