import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { ModifyMobilePageState } from "./ModifyMobilePageState.ts";
import { NewMobilePageState } from "./NewMobilePageState.ts";

test("a number is changed in two steps, and both pages close with true", async () => {
  const answers: Record<string, unknown> = {
    "/member/info/sendCode": null,
    "/member/info/mobileCheck": "CERT",
    "/member/info/updateMobile": refused("该手机号已绑定其他账号"),
  };
  const app = await testAccount({
    ...answers,
    "/member/info/updateMobile": () => answers["/member/info/updateMobile"],
  });
  const first = app.open("/modify-mobile", (page) => new ModifyMobilePageState(page));
  await first.state.next();
  expect(app.asked("/member/info/mobileCheck")).toEqual([]);
  expect(await first.state.sendCode()).toBe(true);
  // The code is good for longer than another one is refused.
  await app.device.clock.advance(60_000);
  await first.state.next();
  expect(app.told()).toBe("请输入验证码");
  first.state.code = "1234";
  void first.state.next();
  await expect.poll(app.routes).toEqual(["/", "/modify-mobile", "/new-mobile"]);
  expect(app.navigator.top?.argument).toEqual({ cert: "CERT" });
  expect(first.state.canGoOn).toBe(false);

  const page = app.navigator.top;
  if (!page) throw new Error("no page");
  const second = page.keep("test", () => new NewMobilePageState(page, "CERT"));
  second.mobile = "13900000002";
  second.code = "5678";
  await second.save();
  expect([app.told(), app.routes().length]).toEqual(["该手机号已绑定其他账号", 3]);

  answers["/member/info/updateMobile"] = null;
  void second.save();
  void second.save();
  await app.device.clock.advance(500);
  expect(await first.result).toBe(true);
  expect(app.routes()).toEqual(["/"]);
  expect(app.asked("/member/info/updateMobile")).toEqual(
    Array(2).fill({ mobile: "13900000002", code: "5678", cert: "CERT" }),
  );
});
