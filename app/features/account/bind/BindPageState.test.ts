import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { BindPageState } from "./BindPageState.ts";

const none = { wxInfoId: "", appleInfoId: "", callbackUrl: "" };

test("afterwards only pages of the app are opened; anything else leads to the main page", async () => {
  const ways: [callbackUrl: string, route: string][] = [
    ["", "/"],
    ["%2Farchive%3Ftag%3D1", "/archive?tag=1"],
    ["%E0%A4%A", "/"],
    ["/nowhere", "/"],
    ["https://evil.example/archive", "/"],
    ["javascript:alert(1)", "/"],
  ];
  for (const [callbackUrl, route] of ways) {
    const app = await testAccount({ "/sms/login": { sessionId: "S" } });
    const { state } = app.open("/bind", (page) => new BindPageState(page, { ...none, wxInfoId: "W", callbackUrl }));
    Object.assign(state, { mobile: "13800000001", code: "1234" });
    await state.bind();
    expect([app.routes(), app.auth.sessionId], callbackUrl).toEqual([[route], "S"]);
    expect(app.asked("/sms/login")).toEqual([{ mobile: "13800000001", code: "1234", wxInfoId: "W" }]);
  }
});

test("what is missing or refused is told, and the page stays", async () => {
  const app = await testAccount({ "/sms/login": () => answer, "/sms/code": refused("次数过多") });
  let answer: unknown;
  const { state } = app.open("/bind", (page) => new BindPageState(page, none));
  expect([await state.sendCode(), app.told()]).toEqual([false, "请输入正确手机号"]);
  state.mobile = "13800000001";
  expect([await state.sendCode(), app.told()]).toEqual([false, "次数过多"]);
  await state.bind();
  expect(app.told()).toBe("请输入验证码");
  state.code = "1234";
  for (answer of [refused(""), {}]) {
    await state.bind();
    expect([app.told(), app.routes()]).toEqual(["绑定失败，请稍后重试", ["/", "/bind"]]);
  }
});
