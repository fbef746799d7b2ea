import { beforeEach, expect, test } from "vitest";
import type { CarrierLogin, CarrierLoginEvents } from "#app/platform/carrierLogin.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { OneClickLoginService } from "./OneClickLoginService.ts";

/** An operator's library that says what the test wants it to, when the test wants it. */
let events: CarrierLoginEvents;
let calls: string[];
let fullResult: unknown;
let device: FakePlatform;
let service: OneClickLoginService;

const started = { isSuccess: true, operator: "CM" };

beforeEach(() => {
  calls = [];
  fullResult = undefined;
  const call = (name: string) => async () => void calls.push(name);
  const carrierLogin: CarrierLogin = {
    listen: (listener) => {
      events = listener;
    },
    initialise: call("initialise"),
    preLogin: call("preLogin"),
    isPreLoginValid: async () => true,
    preLoginResult: async () => fullResult,
    login: call("login"),
  };
  device = fakePlatform({ carrierLogin });
  setPlatform(device);
  service = new OneClickLoginService();
});

/** Brings the service to where it knows the number. */
async function knowNumber() {
  const ready = service.ensurePreLoginReady();
  events.initialised(started);
  await device.clock.advance(0);
  events.preLogin({ code: 30000, number: "138****0001" });
  await ready;
}

test("the number is found wherever the operator's library puts it", async () => {
  const outcomes: [event: object, full: unknown, expected: object][] = [
    [{ code: "30000", number: "1", slogan: "S" }, undefined, { number: "1", slogan: "S", operator: "CM" }],
    [{ isSuccess: true, msg: ' {"data":{"pn":"2"}}' }, undefined, { number: "2" }],
    [{ isSuccess: true, msg: "{broken", result: { number: "3" } }, undefined, { number: "3" }],
    [
      { isSuccess: true, number: "" },
      { number: "", pn: "4", term: "协议", link: "https://a", operator: "CU" },
      { number: "4", privacyName: "协议", privacyUrl: "https://a", operator: "CU" },
    ],
    [
      { isSuccess: true, number: "5", slogan: "S" },
      { number: "", privacyName: "N" },
      { number: "5", slogan: "S" },
    ],
  ];
  for (const [event, full, expected] of outcomes) {
    fullResult = full;
    service = new OneClickLoginService();
    const known = service.preLogin();
    events.initialised(started);
    await device.clock.advance(0);
    events.preLogin(event);
    expect(await known).toBe(true);
    expect(service.preLoginResult).toMatchObject(expected);
  }
  const unknown = new OneClickLoginService();
  const known = unknown.preLogin();
  events.initialised(started);
  await device.clock.advance(0);
  events.preLogin({ isSuccess: true });
  expect(await known).toBe(false);
  expect(unknown.status).toBe("failed");
});

test("callers share three attempts with pauses of one and two seconds; the next call begins anew", async () => {
  void service.ensurePreLoginReady();
  const ready = service.ensurePreLoginReady();
  const attempts = () => calls.filter((name) => name === "initialise").length;
  const fail = async () => {
    events.initialised({ code: "-1" });
    await device.clock.advance(0);
  };
  await fail();
  await device.clock.advance(999);
  expect(attempts()).toBe(1);
  await device.clock.advance(1);
  await fail();
  await device.clock.advance(1999);
  expect(attempts()).toBe(2);
  await device.clock.advance(1);
  await fail();
  await ready;
  await device.clock.advance(60_000);
  expect([attempts(), service.status]).toEqual([3, "failed"]);
  void service.recheckPreLoginStatus();
  expect(attempts()).toBe(4);
});

test("an outcome after the time limit still counts", async () => {
  const known = service.preLogin();
  events.initialised(started);
  await device.clock.advance(12_000);
  expect([await known, service.status]).toEqual([false, "failed"]);
  events.preLogin({ isSuccess: true, number: "1" });
  await device.clock.advance(0);
  expect(service.status).toBe("success");
});

test("a login yields the token from wherever it stands, or says what failed", async () => {
  expect(await service.login()).toMatchObject({ errorCode: "-2" });
  const known = service.preLogin();
  events.initialised(started);
  await device.clock.advance(0);
  expect(await service.login()).toMatchObject({ errorCode: "-3" });
  events.preLogin({ isSuccess: true, number: "1" });
  await known;

  const outcomes: [event: object, expected: object][] = [
    [
      { isSuccess: true, token: "T", gyuid: "G" },
      { success: true, token: "T", gyuid: "G" },
    ],
    [
      { code: "30000", msg: '{"data":{"token":"T"},"gyuid":"G"}' },
      { success: true, token: "T", gyuid: "G" },
    ],
    [
      { code: "30000", msg: { token: "T" } },
      { success: true, token: "T" },
    ],
    [
      { isSuccess: true, token: "", code: 7 },
      { success: false, errorCode: "7", errorMsg: "获取 token 失败" },
    ],
    [
      { code: "10001", msg: "用户取消" },
      { success: false, errorCode: "10001", errorMsg: "用户取消" },
    ],
    [{}, { success: false, errorCode: "-1", errorMsg: "登录失败" }],
  ];
  for (const [event, expected] of outcomes) {
    const login = service.login();
    events.login(event);
    expect(await login).toMatchObject(expected);
  }
  const silent = service.login();
  await device.clock.advance(30_000);
  expect(await silent).toMatchObject({ errorCode: "-4" });
  expect(device.lines.join()).not.toContain("T");
});

test("a logout forgets the number and asks for it anew; while it is valid nobody asks again", async () => {
  await knowNumber();
  expect(await service.preLogin()).toBe(true);
  const asked = calls.filter((name) => name === "preLogin").length;
  service.clearPreLoginData();
  expect([service.preLoginResult, service.status]).toEqual([undefined, "loading"]);
  expect(calls.filter((name) => name === "preLogin")).toHaveLength(asked + 1);
});

test("a device without such a library fails and stays quiet", async () => {
  setPlatform(fakePlatform());
  expect(await service.preLogin()).toBe(false);
  expect(service.isPreLoginFailed).toBe(true);
  expect(await service.login()).toMatchObject({ errorCode: "-2" });
});
