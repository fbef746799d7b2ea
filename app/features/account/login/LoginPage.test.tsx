import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { NavigatorView } from "#app/core/router/NavigatorView.tsx";
import { testAccount } from "#app/core/testAccount.ts";
import { OneClickLoginService } from "../oneClick/OneClickLoginService.ts";
import { LoginPage } from "./LoginPage.tsx";

test("the keyboard is where the user types next", async () => {
  const app = await testAccount({ "/sms/code": null, "/email/code": null });
  const service = new OneClickLoginService();
  service.ensurePreLoginReady = async () => {};
  locator.put(OneClickLoginService, service);
  const navigator = new Navigator(() => ({ view: <LoginPage /> }));
  locator.put(Navigator, navigator);
  void navigator.push("/login");
  await render(<NavigatorView navigator={navigator} />);

  await page.getByPlaceholder("请输入手机号").fill("+86 １３８-0000-0001");
  await page.getByText("发送验证码").click();
  await expect.element(page.getByPlaceholder("请输入验证码")).toHaveFocus();
  expect(app.asked("/sms/code")).toEqual([{ mobile: "13800000001" }]);

  service.preLoginResult = {
    number: "138****0001",
    slogan: "中国移动提供认证服务",
    privacyUrl: "https://a",
    privacyName: "中国移动认证服务条款",
  };
  service.status = "success";
  await expect.element(page.getByText("138****0001")).toBeVisible();
  await page.getByText("其他手机号登录").click();
  await app.device.clock.advance(16);
  await expect.element(page.getByPlaceholder("请输入手机号")).toHaveFocus();

  await page.getByAltText("邮箱登录").click();
  await page.getByText("@qq.com").click();
  await page.getByText("@163.com").click();
  await page.getByPlaceholder("请输入邮箱").fill("zhang");
  await page.getByText("发送验证码").click();
  await expect.poll(() => app.asked("/email/code")).toEqual([{ email: "zhang@163.com" }]);
});
