import { createECDH, randomBytes } from "node:crypto";
import http from "node:http";
import https from "node:https";
import type { AddressInfo } from "node:net";
import { text } from "node:stream/consumers";
import { promisify } from "node:util";
import { afterEach, expect, test, vi } from "vitest";
import { generateVAPIDKeys } from "web-push";
import { ArchiveParams } from "#contract/archive.ts";
import type { PushMessage } from "#contract/push.ts";
import { testServer } from "../testServer.ts";
import { deliverPush } from "./deliverPush.ts";
import { outsideLookup } from "./outsideLookup.ts";

afterEach(() => void vi.restoreAllMocks());

/** A browser that can be reached, by its subscription. */
function browser(name: string) {
  const key = createECDH("prime256v1");
  key.generateKeys();
  const keys = { p256dh: key.getPublicKey("base64url"), auth: randomBytes(16).toString("base64url") };
  return JSON.stringify({ endpoint: `https://relay.test/${name}`, expirationTime: null, keys });
}

async function open(origin?: string) {
  const sent: { device: string; message: PushMessage }[] = [];
  const gone = new Set<string>();
  const server = await testServer({
    ...(origin && { origin }),
    async deliverPush(client, message) {
      const device = JSON.parse(client).endpoint.split("/").at(-1);
      sent.push({ device, message });
      return !gone.has(device);
    },
  });
  const anna = await server.member("13900000001", { "Accept-Language": "zh-TW" });
  const { data } = await anna<{ qrcode: string }>("/archive/invitation/add");
  const link = `/archive/invitation/${new URL(data.qrcode).searchParams.get("word")}`;
  return {
    ...{ server, anna, gone },
    fillIn: (name: string) =>
      server.visitor(link, { ...ArchiveParams.blank, name, key: name, birthTime: "1990-01-30 12:00" }),
    /** Which devices were told since the last question, and of whom, once there are so many. */
    async told(count: number) {
      await expect.poll(() => sent.length).toBe(count);
      // Nobody waits for a push, so one too many would come a little later.
      for (let answer = 1; answer <= 5; answer++) await anna("/sys/message/unReadNum");
      return sent.splice(0).map(({ device, message }) => `${device}: ${message.title} ${message.content}`);
    },
    sent,
  };
}

test("a filled-in invitation is a message, and reaches every device of the inviter once", async () => {
  const { server, anna, gone, fillIn, told, sent } = await open("https://tesmir.test");
  expect((await server.visitor("/app/push/key")).data).toMatch(/^[\w-]{87}$/);
  const tablet = await server.member("13900000001");
  await anna("/member/info/phoneInfo", { cid: browser("phone"), phoneModel: "X" });
  await tablet("/member/info/phoneInfo", { cid: browser("tablet") });

  await fillIn("王小龙");
  await expect.poll(() => sent.length).toBe(2);
  const [message] = (await anna<{ id: string; type: number; content: unknown }[]>("/sys/message/list")).data;
  expect(message).toMatchObject({ type: 1, content: { archiveId: "1", archiveName: "王小龙" } });
  expect(sent[0]?.message).toMatchObject({ type: "invitation", messageId: message?.id, archiveId: "1" });
  expect((await told(2)).sort()).toEqual(["phone: 新增邀請填寫檔案 王小龙", "tablet: 新增邀请填写档案 王小龙"]);
  expect((await anna(`/sys/message/read/${message?.id}`)).data).toMatchObject({ id: message?.id, readStatus: 1 });

  await fillIn("王小龙");
  expect(await told(0)).toEqual([]);
  expect((await anna<unknown[]>("/sys/message/list")).data).toHaveLength(2);

  // A browser that is gone is told no more, and neither is whoever logged out.
  gone.add("phone");
  await fillIn("二");
  expect(await told(2)).toHaveLength(2);
  await tablet("/logout");
  await fillIn("三");
  expect(await told(0)).toEqual([]);
});

test("a browser belongs to whoever logged in there last", async () => {
  const { server, anna, fillIn, told } = await open("https://tesmir.test");
  const cid = browser("shared");
  await anna("/member/info/phoneInfo", { cid });
  await (await server.member("13900000002"))("/member/info/phoneInfo", { cid });
  await fillIn("王");
  expect(await told(0)).toEqual([]);
});

test("without a public address there is no key, and nothing is sent", async () => {
  const { server, anna, fillIn, told } = await open();
  expect((await server.visitor("/app/push/key")).data).toBeNull();
  await anna("/member/info/phoneInfo", { cid: browser("phone") });
  await fillIn("王");
  expect(await told(0)).toEqual([]);
});

test.each([
  "http://relay.test/x",
  "https://relay.test:8443/x",
  "https://\\/relay.test:8443/x",
  "https://me@relay.test/x",
  "https://192.168.1.1/x",
  "https://localhost/x",
  "file:///etc/passwd",
  "no address",
])("the address %s is refused", async (endpoint) => {
  const { anna } = await open("https://tesmir.test");
  const cid = JSON.stringify({ ...JSON.parse(browser("x")), endpoint });
  expect(await anna("/member/info/phoneInfo", { cid })).toMatchObject({ code: 400, msg: "此设备无法接收通知" });
});

const message = { type: "invitation", messageId: "5", archiveId: "7", title: "题", content: "王小龙", createTime: "" };
const sender = { origin: "https://tesmir.test", ...generateVAPIDKeys() };

test("a relay gets an encrypted message, and says when a browser is gone", async () => {
  const statuses = [201, 500, 404, 410];
  const got: string[] = [];
  const relay = http.createServer(async (request, response) => {
    got.push(`${request.url} ${await text(request)}`);
    // The answer of a stranger may have no end.
    response.writeHead(statuses[got.length - 1] ?? 200).write("x");
  });
  await new Promise<void>((listening) => relay.listen(0, "127.0.0.1", listening));
  const { port } = relay.address() as AddressInfo;
  const plain = (address: string, { method, headers }: https.RequestOptions) =>
    http.request(address.replace("https://relay.test", `http://127.0.0.1:${port}`), { method, headers });
  vi.spyOn(https, "request").mockImplementation(plain as typeof https.request);

  const reached: boolean[] = [];
  for (const _ of statuses) reached.push(await deliverPush(browser("phone"), message, sender));
  expect(reached).toEqual([true, true, false, false]);
  expect(got[0]).toMatch(/^\/phone ./);
  expect(got[0]).not.toContain("王小龙");
  relay.close();
});

test.each([
  ...["127.0.0.1", "10.1.2.3", "172.31.0.1", "192.168.1.1", "169.254.169.254", "100.64.0.1", "0.0.0.0", "224.0.0.1"],
  ...["::", "::1", "fd00::1", "fe80::1", "ff02::1", "::ffff:192.168.1.1", "::ffff:a00:1"],
])("a name that leads to %s is not followed", async (address) => {
  const follow = (to: string) => promisify(outsideLookup)(to, {});
  await expect(follow(address)).rejects.toThrow("leads inside");
  for (const outside of ["93.184.216.34", "172.32.0.1", "2606:2800::1"])
    expect(await follow(outside)).toMatchObject([{ address: outside }]);
});

test("a message does not reach this machine by a name of it", async () => {
  const client = browser("phone").replace("relay.test", "localhost");
  await expect(deliverPush(client, message, sender)).rejects.toThrow("leads inside");
});
