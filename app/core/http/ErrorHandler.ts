import { t, text } from "#app/core/i18n/t.ts";
import { HttpFailure, type HttpFailureKind } from "#app/platform/http.ts";

const timedOut = text("网络连接超时，请检查网络设置");
const disconnected = text("网络连接失败，请检查网络设置");
const requestFailed = text("请求失败，请稍后重试");
const failed = text("操作失败，请稍后重试");
const sessionExpired = text("登录已过期，请重新登录");
const serverDown = text("服务器暂时不可用，请稍后重试");

const byKind: Record<Exclude<HttpFailureKind, "badResponse" | "unknown">, string> = {
  connectTimeout: timedOut,
  sendTimeout: timedOut,
  receiveTimeout: timedOut,
  transformTimeout: timedOut,
  connectionError: disconnected,
  badCertificate: text("证书验证失败"),
  cancelled: text("请求已取消"),
};

const byStatus: Record<number, string> = {
  401: sessionExpired,
  403: sessionExpired,
  404: text("请求的资源不存在"),
  500: serverDown,
  502: serverDown,
  503: serverDown,
  504: serverDown,
};

const timeOutWords = /timeout|timed out/i;
const networkWords =
  /socketexception|failed host lookup|connection (refused|reset|closed)|network is unreachable|no route to host|broken pipe|dns|getaddrinfo|certificate|handshake|ssl|tls/i;

/** Turns any failure into the one sentence that the user reads. */
export const ErrorHandler = {
  getErrorMessage: (error: unknown): string => t(error instanceof HttpFailure ? messageOf(error) : failed),
};

function messageOf({ kind, status, cause }: HttpFailure): string {
  if (kind === "badResponse") return byStatus[status ?? 0] ?? requestFailed;
  if (kind !== "unknown") return byKind[kind];
  const reason = String(cause ?? "");
  if (timeOutWords.test(reason)) return timedOut;
  return networkWords.test(reason) ? disconnected : failed;
}
