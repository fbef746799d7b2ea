import { beforeEach, expect, test } from "vitest";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { Draft } from "./Draft.ts";
import { connection } from "./http/connection.ts";
import { locator } from "./locator.ts";
import { SnackbarUtil } from "./SnackbarUtil.ts";
import { AuthController } from "./session/AuthController.ts";

let device: FakePlatform;
let draft: Draft;
/** What reached the server, and how it answers. */
let sent: string[];
let answer: (text: string) => Promise<{ success: boolean; msg: string }>;

const accept = async () => ({ success: true, msg: "" });
const refuse = async () => ({ success: false, msg: "网络异常" });

beforeEach(() => {
  device = fakePlatform();
  setPlatform(device);
  SnackbarUtil.message = undefined;
  sent = [];
  answer = accept;
  draft = new Draft("旧", (text) => {
    sent.push(text);
    return answer(text);
  });
});

test("typing is saved once it rests, and only when it changes something", async () => {
  draft.write("新");
  await device.clock.advance(400);
  draft.write("新的");
  await device.clock.advance(499);
  expect(sent).toEqual([]);
  await device.clock.advance(1);
  expect([sent, draft.isSaved]).toEqual([["新的"], true]);
  draft.write("又");
  draft.write("新的");
  await device.clock.advance(500);
  expect(sent).toEqual(["新的"]);
});

test("what another device has written meanwhile takes the place of a text that nobody is writing on", async () => {
  const shared = new Draft("旧", accept, undefined, async () => "别处写的");
  const renewed = shared.renew();
  shared.write("这里写的");
  await renewed;
  expect(shared.text).toBe("这里写的");
  await shared.save();
  await shared.renew();
  expect([shared.text, shared.isSaved]).toEqual(["别处写的", true]);
});

test("a save waits for the one before it, and then sends what is written by then", async () => {
  let finish = () => {};
  answer = () => new Promise((resolve) => (finish = () => resolve({ success: true, msg: "" })));
  draft.write("一");
  const first = draft.save();
  await device.clock.advance(0);
  draft.write("二");
  const second = draft.save();
  draft.write("三");
  answer = accept;
  finish();
  expect([await first, await second, sent, draft.isSaved]).toEqual([false, true, ["一", "三"], true]);
});

test("what failed stays written, is told once, and goes out when the server is back", async () => {
  answer = refuse;
  draft.write("新");
  await device.clock.advance(500);
  expect([draft.text, draft.isSaved, draft.hasFailed, SnackbarUtil.message?.text]).toEqual([
    "新",
    false,
    true,
    "网络异常",
  ]);
  SnackbarUtil.message = undefined;
  draft.write("新的");
  await device.clock.advance(500);
  expect(SnackbarUtil.message).toBeUndefined();
  answer = accept;
  connection.isLost = true;
  connection.isLost = false;
  await device.clock.advance(0);
  expect([sent.at(-1), draft.isSaved, draft.hasFailed]).toEqual(["新的", true, false]);
});

test("after an answer that never came, the old text is sent too: the server may have the new one", async () => {
  answer = refuse;
  draft.write("新");
  await draft.save();
  answer = accept;
  draft.write("旧");
  await draft.save();
  expect(sent).toEqual(["新", "旧"]);
});

test("an app that goes out of sight saves at once; a draft whose page is gone tries once more, and rests", async () => {
  draft.write("新");
  device.lifecycle.become("paused");
  await device.clock.advance(0);
  expect(sent).toEqual(["新"]);
  answer = refuse;
  draft.write("新的");
  await draft.end();
  device.lifecycle.become("resumed");
  device.lifecycle.become("paused");
  await device.clock.advance(1000);
  expect(sent).toEqual(["新", "新的"]);
});

test("whoever has turned back from the login page is led there again only by another try of their own", async () => {
  locator.put(AuthController, new AuthController());
  answer = refuse;
  draft.write("新");
  await draft.save();
  draft.write("新的");
  await device.clock.advance(500);
  expect([sent, await draft.save(), draft.hasFailed]).toEqual([["新"], false, true]);
  answer = accept;
  expect([await draft.retry(), sent.at(-1)]).toEqual([true, "新的"]);
});

test("a reload brings back what could not be saved, and saves it; what the server has is not written again", async () => {
  const send = (text: string) => {
    sent.push(text);
    return answer(text);
  };
  const open = (kept: string) => new Draft(kept, send, "note 7");
  answer = refuse;
  open("旧").write("新");
  await device.clock.advance(500);
  answer = accept;
  const reloaded = open("旧");
  await device.clock.advance(0);
  expect([reloaded.text, reloaded.isSaved]).toEqual(["新", false]);
  await device.clock.advance(500);
  expect([sent, reloaded.isSaved]).toEqual([["新", "新"], true]);

  answer = refuse;
  reloaded.write("更新");
  await device.clock.advance(500);
  // Only its answer was lost, and meanwhile another device has written more.
  for (const kept of ["更新", "最新"]) {
    const next = open(kept);
    await device.clock.advance(500);
    expect([next.text, next.isSaved]).toEqual([kept, true]);
  }
});
