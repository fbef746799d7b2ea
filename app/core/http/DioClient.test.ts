import { beforeEach, expect, test, vi } from "vitest";
import { consent } from "#app/core/consent.ts";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import { fakeHttp } from "#app/platform/fakeHttp.ts";
import { type FakePlatform, fakePlatform } from "#app/platform/fakePlatform.ts";
import { type HttpAnswer, HttpFailure } from "#app/platform/http.ts";
import { setPlatform } from "#app/platform/platform.ts";
import { dioClient } from "./DioClient.ts";

let device: FakePlatform;
const start = (parts: Parameters<typeof fakePlatform>[0] = {}) => {
  device = fakePlatform(parts);
  setPlatform(device);
};
beforeEach(() => start());

/** A server that fails a few times before it answers. */
function failing(times: number, failure: HttpFailure) {
  let left = times;
  return fakeHttp({
    "/a": () => {
      if (left-- > 0) throw failure;
      return "done";
    },
  });
}

test("every request says who asks and from where", async () => {
  await device.secrets.setText("sessionId", "s1");
  await device.preferences.setInteger("local_language", 2);
  await dioClient.request(false, "/a");
  expect(device.http.sent[0]?.headers).toEqual({
    source: "11",
    appSource: "tesmir",
    deviceType: "phone",
    versionCode: device.device.build,
    sessionId: "s1",
    zone: "480",
    "Accept-Language": "zh-hant",
    "Content-Type": "application/json",
  });
  // The browser's own language may be another one.
  await device.preferences.setInteger("local_language", 1);
  await dioClient.request(false, "/a");
  expect(device.http.sent[1]?.headers["Accept-Language"]).toBe("zh-CN");
});

test("data stands in the query of a GET and in the body of everything else", async () => {
  const _ts = device.clock.now();
  await dioClient.request(false, "/a");
  await dioClient.request(false, "/a", { method: "POST" });
  await dioClient.request(false, "/a", { data: { word: ["财", "官"], page: 1, none: undefined } });
  await dioClient.request(false, "/a", { method: "PUT", data: [1, 2] });
  expect(device.http.sent.map(({ method, query, body }) => [method, query, body])).toEqual([
    ["GET", { _ts: String(_ts) }, undefined],
    ["POST", {}, { _ts }],
    ["GET", { word: ["财", "官"], page: "1" }, undefined],
    ["PUT", {}, [1, 2]],
  ]);
});

test("what the server says is told in the user's script", async () => {
  start({ http: fakeHttp({ "/a": { code: 400, success: false, msg: "请输入昵称", data: null } }) });
  await AppTranslations.setLocale({ language: "zh", region: "TW" });
  expect((await dioClient.request(false, "/a")).msg).toBe("請輸入暱稱");
  await AppTranslations.setLocale({ language: "zh", region: "CN" });
});

test("a form goes out as it is, and its type is left to the device", async () => {
  const data = new FormData();
  await dioClient.request(false, "/a", { method: "POST", data });
  expect(device.http.sent[0]?.body).toBe(data);
  expect(device.http.sent[0]?.headers).not.toHaveProperty("Content-Type");
});

test("a read without an answer is sent three times, a second and two apart", async () => {
  start({ http: failing(2, new HttpFailure("receiveTimeout")) });
  const answer = dioClient.request(false, "/a", { reads: true });
  await device.clock.advance(2999);
  expect(device.http.sent).toHaveLength(2);
  await device.clock.advance(1);
  expect((await answer).data).toBe("done");
  expect(device.http.sent).toHaveLength(3);
});

test.each([
  ["a write", {}, new HttpFailure("receiveTimeout")],
  ["a read with its own time limit", { reads: true, receiveTimeout: 3000 }, new HttpFailure("receiveTimeout")],
  ["a read that was refused", { reads: true }, new HttpFailure("badCertificate")],
])("%s is sent once", async (_name, options, failure) => {
  start({ http: failing(1, failure) });
  expect((await dioClient.request(false, "/a", options)).success).toBe(false);
  expect(device.http.sent).toHaveLength(1);
});

const envelope = { code: 200, success: true, msg: "" };

test.each<[string, HttpAnswer | HttpFailure, string, number?]>([
  ["time-out", new HttpFailure("connectTimeout"), "网络连接超时，请检查网络设置"],
  ["no network", new HttpFailure("connectionError"), "网络连接失败，请检查网络设置"],
  [
    "unknown, timed out",
    new HttpFailure("unknown", { cause: "Connection reset: TIMED OUT" }),
    "网络连接超时，请检查网络设置",
  ],
  ["unknown, no host", new HttpFailure("unknown", { cause: "Failed Host Lookup" }), "网络连接失败，请检查网络设置"],
  ["unknown", new HttpFailure("unknown"), "操作失败，请稍后重试"],
  ["no content", { status: 204, text: "" }, "请求失败，请稍后重试", 204],
  ["status 403", { status: 403, text: "" }, "登录已过期，请重新登录", 403],
  ["status 502", { status: 502, text: "<html>" }, "服务器暂时不可用，请稍后重试", 502],
  ["status 501", { status: 501, text: "" }, "请求失败，请稍后重试", 501],
  ["no JSON", { status: 200, text: "<html>" }, "操作失败，请稍后重试"],
  ["code as text", { status: 200, text: JSON.stringify({ ...envelope, code: "200" }) }, "操作失败，请稍后重试"],
  ["no message", { status: 200, text: JSON.stringify({ ...envelope, msg: null }) }, "操作失败，请稍后重试"],
])("%s becomes a result with a sentence for the user", async (_name, outcome, msg, httpStatusCode) => {
  const send = async () => {
    if (outcome instanceof HttpFailure) throw outcome;
    return outcome;
  };
  start({ http: { sent: [], send } });
  expect(await dioClient.request(false, "/a", { showLoading: true })).toEqual({
    code: -1,
    success: false,
    msg,
    ...(httpStatusCode && { httpStatusCode }),
  });
  expect(LoadingOverlay.status).toBeUndefined();
});

test("no request leaves the app before consent, except for the agreements", async () => {
  start({ stored: {} });
  const held = dioClient.request(false, "/dict/all", { showLoading: true });
  await dioClient.request(false, "/sizhu/agreementUrl");
  await device.clock.advance(60_000);
  expect(device.http.sent.map(({ path }) => path)).toEqual(["/sizhu/agreementUrl"]);
  expect(LoadingOverlay.status).toBeUndefined();
  await consent.give();
  await held;
  expect(device.http.sent.map(({ path }) => path)).toContain("/dict/all");
});

test("the log names no person and no secret, and holds no body outside development", async () => {
  const secret = "13800001234";
  start({ http: fakeHttp({ "/sms/login": { sessionId: secret }, "/dict/all": { job: ["x".repeat(500)] } }) });
  await device.secrets.setText("sessionId", secret);
  await dioClient.request(false, "/sms/login", { method: "POST", data: { mobile: secret } });
  await dioClient.request(false, "/sms/code", { data: { mobile: secret } });
  await dioClient.request(false, "/dict/all");
  expect(device.lines.join()).not.toContain(secret);
  expect(device.lines.join()).toContain(`${"x".repeat(24)}...(500 chars)`);

  vi.stubEnv("DEV", false);
  device.lines.length = 0;
  await dioClient.request(false, "/dict/all");
  vi.unstubAllEnvs();
  expect(device.lines).toEqual(["✅ 请求完成 200: GET /dict/all, 耗时: 0ms"]);
});
