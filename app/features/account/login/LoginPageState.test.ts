import { beforeEach, expect, test } from "vitest";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { MessengerResponse } from "#app/platform/messenger.ts";
import { messenger } from "#app/platform/messenger.ts";
import { OneClickLoginService } from "../oneClick/OneClickLoginService.ts";
import { LoginPageState } from "./LoginPageState.ts";

type Account = Awaited<ReturnType<typeof testAccount>>;
const openLogin = (app: Account) => app.open("/login", (page) => new LoginPageState(page));

let service: OneClickLoginService;
beforeEach(() => {
  service = new OneClickLoginService();
  service.ensurePreLoginReady = async () => {};
  locator.put(OneClickLoginService, service);
});

function tellNumber(number = "138****0001") {
  service.preLoginResult = { number, slogan: "" };
  service.status = "success";
}

test("a wrong number or address is refused without a request, for a code and for the login", async () => {
  const app = await testAccount({});
  const { state } = openLogin(app);
  state.agreed = true;
  const cases: [mode: "sms" | "email", account: string, message: string][] = [
    ["sms", "1380000000", "请输入正确的手机号"],
    ["sms", "", "请输入正确的手机号"],
    ["sms", "0912345678", "仅支持中国大陆手机号，其他地区请用邮箱登录"],
    ["email", "", "请输入正确的邮箱"],
    ["email", "a@b", "请输入正确的邮箱"],
    ["email", "a b", "请输入正确的邮箱"],
  ];
  for (const [mode, account, message] of cases) {
    state.mode = mode;
    state.account = account;
    expect(await state.sendCode()).toBe(false);
    expect(app.told(), account).toBe(message);
    await state.login();
    expect(app.told(), account).toBe(message);
  }
  state.mode = "sms";
  state.account = "13800000001";
  await state.login();
  expect(app.told()).toBe("请输入验证码");
  expect(app.device.http.sent).toEqual([]);
});

test("another code can be asked for after 59 seconds, however the time went by", async () => {
  const app = await testAccount({ "/sms/code": null, "/email/code": refused("") });
  const { state } = openLogin(app);
  state.account = "13800000001";
  const twice = await Promise.all([state.sendCode(), state.sendCode()]);
  expect([twice, state.codeRequest.label]).toEqual([[true, false], "59 s"]);
  await app.device.clock.advance(58_000);
  expect([state.codeRequest.label, await state.sendCode()]).toEqual(["1 s", false]);
  await app.device.clock.advance(1000);
  expect([state.codeRequest.label, await state.sendCode()]).toEqual(["发送验证码", true]);
  expect(app.asked("/sms/code")).toHaveLength(2);

  const { now } = app.device.clock;
  app.device.clock.now = () => now() - 3_600_000;
  await app.device.clock.advance(59_000);
  expect(state.codeRequest.label).toBe("发送验证码");

  state.switchToEmailLogin();
  expect([state.account, state.codeRequest.label]).toEqual(["", "发送验证码"]);
  state.account = "zhang";
  state.suffix = "@126.com";
  expect(await state.sendCode()).toBe(false);
  expect(app.asked("/email/code")).toEqual([{ email: "zhang@126.com" }]);
  expect([app.told(), state.codeRequest.label]).toEqual(["发送验证码失败，请稍后重试", "发送验证码"]);
  state.account = " li@example.com ";
  await state.sendCode();
  expect([app.asked("/email/code")[1], state.account, state.suffix]).toEqual([
    { email: "li@example.com" },
    "li",
    "@example.com",
  ]);
});

test("agreeing in the dialog goes on with the login, which renews the app and answers whoever asked for it", async () => {
  const app = await testAccount({ "/sms/login": { sessionId: "S" } });
  const controller = locator.get(AppController);
  const renewed: string[] = [];
  controller.init = async () => void renewed.push(`config of ${app.auth.sessionId}`);
  controller.mainRefreshCallback = () => renewed.push("tabs");
  const { state, result } = openLogin(app);
  Object.assign(state, { account: " 13800000001", code: "1234" });

  const declined = state.login();
  app.navigator.top?.close(false);
  await declined;
  expect([state.agreed, app.asked("/sms/login")]).toEqual([false, []]);

  void state.login();
  app.navigator.top?.close(true);
  expect(await result).toBe(true);
  expect(app.asked("/sms/login")).toEqual([{ mobile: "13800000001", code: "1234", wxInfoId: "" }]);
  expect([app.auth.sessionId, app.routes()]).toEqual(["S", ["/"]]);
  expect(renewed).toEqual(["config of S", "tabs"]);
});

test("alone on the stack it opens the main page", async () => {
  const app = await testAccount({ "/sms/login": { sessionId: "S" } });
  void app.navigator.replaceAll("/login");
  const page = app.navigator.stack[0];
  if (!page) throw new Error("no page");
  const state = page.keep("test", () => new LoginPageState(page));
  Object.assign(state, { agreed: true, account: "13800000001", code: "1234" });
  await state.login();
  expect(app.routes()).toEqual(["/"]);
});

test("every failed login tells something and keeps what was typed", async () => {
  const answers: [answer: unknown, message: string][] = [
    [refused("验证码错误"), "验证码错误"],
    [refused(""), "登录失败，请稍后重试"],
    [{ sessionId: "" }, "登录失败，请稍后重试"],
    [null, "操作失败，请稍后重试"],
  ];
  for (const [answer, message] of answers) {
    const app = await testAccount({ "/sms/login": answer });
    const { state } = openLogin(app);
    Object.assign(state, { agreed: true, account: "13800000001", code: "1234" });
    await state.login();
    expect([app.told(), state.code, app.auth.hasLogin]).toEqual([message, "1234", false]);
  }
});

test("whoever left the page is not logged in by a late answer", async () => {
  let answer: (data: unknown) => void = () => {};
  const late = new Promise((resolve) => {
    answer = resolve;
  });
  const app = await testAccount({ "/sms/login": () => late });
  const { state, page, result } = openLogin(app);
  Object.assign(state, { agreed: true, account: "13800000001", code: "1234" });
  const login = state.login();
  page.close();
  answer({ sessionId: "S" });
  await login;
  expect([await result, app.auth.hasLogin, app.told()]).toEqual([undefined, false, undefined]);
});

test("the phone's own number is offered as soon as it is known, but never takes the e-mail form away", async () => {
  const app = await testAccount({});
  const { state } = openLogin(app);
  expect(state.mode).toBe("sms");
  tellNumber();
  expect(state.mode).toBe("oneClick");
  state.switchLoginType();
  expect([state.mode, state.canUseOneClickLogin]).toEqual(["sms", true]);
  state.switchLoginType();
  state.switchToEmailLogin();
  tellNumber("139****0002");
  expect(state.mode).toBe("email");
  state.switchToPhoneLogin();
  expect(state.mode).toBe("oneClick");
  service.status = "failed";
  expect([state.mode, state.canUseOneClickLogin]).toEqual(["sms", false]);
});

test("a failed login by the own number goes on with a code; a change of mind does not", async () => {
  const failed = (errorCode: string) => ({ success: false, errorCode, errorMsg: "" }) as const;
  const proof = { success: true, token: "T" } as const;
  const cases: [outcome: object, answer: unknown, message: string | undefined, mode: string][] = [
    [failed("10001"), null, undefined, "oneClick"],
    [failed("-4"), null, "登录超时，已切换到验证码登录", "sms"],
    [failed("?"), null, "登录失败，已切换到验证码登录", "sms"],
    [proof, refused("不"), "登录验证失败，已切换到验证码登录", "sms"],
    [proof, {}, "登录失败，已切换到验证码登录", "sms"],
  ];
  for (const [outcome, answer, message, mode] of cases) {
    const app = await testAccount({ "/oneClick/login": answer });
    tellNumber();
    service.login = async () => outcome as Awaited<ReturnType<OneClickLoginService["login"]>>;
    const { state } = openLogin(app);
    state.agreed = true;
    await state.login();
    expect([app.told(), state.mode, state.canUseOneClickLogin]).toEqual([message, mode, mode === "oneClick"]);
  }
});

test("the messenger's code counts only when this page asked for it", async () => {
  const sent: { state: string }[] = [];
  const app = await testAccount(
    { "/wxopen/login": { wxInfoId: "W" } },
    {
      messenger: {
        ...messenger,
        installed: async () => true,
        authorise: async (request) => void sent.push(request),
        onResponse(listener) {
          listeners.push(listener);
          return () => listeners.splice(listeners.indexOf(listener), 1);
        },
        respond: (response) => {
          for (const listener of [...listeners]) listener(response);
        },
      },
    },
  );
  const { state } = openLogin(app);
  state.agreed = true;
  const answer = async (response: Omit<MessengerResponse, "type">) => {
    const login = state.loginWithWeChat();
    await app.device.clock.advance(0);
    app.device.messenger.respond({ type: "authorisation", errorCode: 0, code: "foreign", state: "another" });
    app.device.messenger.respond({ type: "authorisation", state: sent.at(-1)?.state ?? "", ...response });
    await login;
    return app.told();
  };
  expect(await answer({ errorCode: -2 })).toBeUndefined();
  expect(await answer({ errorCode: -4, errorText: "拒绝" })).toBe("微信登录失败: 拒绝");
  expect(await answer({ errorCode: 0 })).toBe("微信登录失败: 未知错误");
  expect(await answer({ errorCode: 0, code: "C" })).toBeUndefined();
  expect(app.asked("/wxopen/login")).toEqual([{ code: "C" }]);
  expect(app.routes()).toEqual(["/", "/login", "/bind?wxInfoId=W"]);
  expect([new Set(sent.map(({ state }) => state)).size, listeners]).toEqual([4, []]);
});
const listeners: ((response: MessengerResponse) => void)[] = [];
