import { t, text } from "#app/core/i18n/t.ts";
import { UserApi } from "#app/core/session/UserApi.ts";
import { platform } from "#app/platform/platform.ts";
import type { LoginAnswer } from "#contract/account.ts";
import type { OneClickLoginService } from "./OneClickLoginService.ts";

/** The user closed the operator's page, or its library is not ready yet: there is nothing to tell. */
const silent = ["10001", "-2"];

const reasons: Record<string, string> = {
  "10002": text("网络连接失败，已切换到验证码登录"),
  "10003": text("运营商服务异常，已切换到验证码登录"),
  "-4": text("登录超时，已切换到验证码登录"),
};

/** Yields what the server answers, or why the user must go on with a code; neither when the user changed his mind. */
export async function logInWithOwnNumber(
  service: OneClickLoginService | undefined,
): Promise<{ login?: LoginAnswer; refusal?: string }> {
  const failed = { refusal: t("登录失败，已切换到验证码登录") };
  if (!service) return failed;
  const proof = await service.login();
  if (!proof.success) {
    platform.log(`一键登录：SDK 登录失败 - code: ${proof.errorCode}, msg: ${proof.errorMsg}`);
    const reason = reasons[proof.errorCode];
    return silent.includes(proof.errorCode) ? {} : reason ? { refusal: t(reason) } : failed;
  }
  const answer = await UserApi.fastLogin({ token: proof.token, gyuid: proof.gyuid ?? "" });
  if (!answer.success) {
    platform.log(`一键登录：后端验证失败 - msg: ${answer.msg}`);
    return { refusal: t("登录验证失败，已切换到验证码登录") };
  }
  return answer.data.sessionId ? { login: answer.data } : failed;
}
