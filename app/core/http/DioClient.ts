import { consent } from "#app/core/consent.ts";
import { ApiConstants } from "#app/core/constants/ApiConstants.ts";
import { t } from "#app/core/i18n/t.ts";
import { LoadingOverlay } from "#app/core/LoadingOverlay.ts";
import { DesktopWidgetService } from "#app/core/native/DesktopWidgetService.ts";
import { type HttpAnswer, HttpFailure, type HttpFailureKind, type HttpRequest } from "#app/platform/http.ts";
import { platform } from "#app/platform/platform.ts";
import { HttpResult } from "#contract/HttpResult.ts";
import { connection } from "./connection.ts";
import { describeBody } from "./describeBody.ts";
import { ErrorHandler } from "./ErrorHandler.ts";
import { requestHeaders } from "./requestHeaders.ts";
import { UnauthorizedRequestRecovery } from "./UnauthorizedRequestRecovery.ts";

export interface RequestOptions {
  method?: "GET" | "POST" | "PUT" | "DELETE";
  /** The query of a GET, otherwise the body: a map, a list or a form. */
  data?: object | undefined;
  /** Covers the app with "加载中" while the request is under way. */
  showLoading?: boolean;
  /** In milliseconds, 10 s each. A request with a limit of its own is sent once only. */
  connectTimeout?: number;
  sendTimeout?: number;
  receiveTimeout?: number;
  /** Changes nothing on the server, whatever the method: only such a request is sent again when no answer came. */
  reads?: boolean;
  /** Off for what must not happen to whoever logs in next: deletion, logout, a change of number. */
  repeatAfterLogin?: boolean;
}

const TIME_LIMIT = 10_000;
const RETRY_DELAYS = [1000, 2000];
const retried: readonly HttpFailureKind[] = [
  "connectTimeout",
  "sendTimeout",
  "receiveTimeout",
  "transformTimeout",
  "connectionError",
];

/** The consent dialog itself shows the agreements. */
const pathsBeforeConsent = ["/sizhu/agreementUrl"];

/** The home-screen widgets show records and settings. */
const changesWidgets = (path: string) =>
  /^\/member\/archive\/(save|update|delete|offsetHour|tag)/.test(path) ||
  /\/member\/config\/(.*(save|update)|(.*\/)?refresh$)/.test(path);

/** The one way to the server. Whatever happens, whoever asks gets a result, never an error. */
export class DioClient {
  private readonly recovery = new UnauthorizedRequestRecovery();

  /** With `checkLogin` an expired session opens the login page, and the request is sent again after it. */
  async request(checkLogin: boolean, path: string, options: RequestOptions = {}): Promise<HttpResult> {
    const send = () => this.send(path, options);
    try {
      if (!pathsBeforeConsent.includes(path)) await consent.wait();
      return checkLogin ? await this.recovery.execute(send, options.repeatAfterLogin ?? true) : await send();
    } catch (error) {
      return {
        code: -1,
        success: false,
        msg: ErrorHandler.getErrorMessage(error),
        ...(error instanceof HttpFailure && error.status !== undefined && { httpStatusCode: error.status }),
      };
    }
  }

  get(path: string, data?: object): Promise<HttpResult> {
    return this.request(true, path, { data, reads: true });
  }

  post(data: object, path: string): Promise<HttpResult> {
    return this.request(true, path, { method: "POST", data });
  }

  private async send(path: string, options: RequestOptions): Promise<HttpResult> {
    const { method = "GET", data = { _ts: platform.clock.now() }, showLoading = false } = options;
    const start = platform.clock.now();
    const report = (outcome: string, body?: unknown) => {
      const bodies = import.meta.env.DEV
        ? `, 入参: ${describeBody(path, data)}, 出参: ${describeBody(path, body)}`
        : "";
      platform.log(`${outcome}: ${method} ${path}, 耗时: ${platform.clock.now() - start}ms${bodies}`);
    };
    if (showLoading) LoadingOverlay.show(t("加载中"));
    try {
      const { status, text } = await this.exchange(method, path, data, options);
      if (status !== 200) throw new HttpFailure("badResponse", { status });
      const answer = HttpResult.parse(JSON.parse(text));
      const result = { ...answer, msg: t(answer.msg) };
      report(`✅ 请求完成 ${status}`, result);
      if (result.code === 200 && changesWidgets(path)) void DesktopWidgetService.sync({ reset: true });
      return result;
    } catch (error) {
      report(`❌ 请求失败 ${error instanceof HttpFailure ? (error.status ?? error.kind) : "无法识别的回复"}`);
      throw error;
    } finally {
      if (showLoading) LoadingOverlay.hide();
    }
  }

  private async exchange(
    method: string,
    path: string,
    data: object,
    { connectTimeout, sendTimeout, receiveTimeout, reads = false }: RequestOptions,
  ): Promise<HttpAnswer> {
    const hasOwnLimit = (connectTimeout ?? sendTimeout ?? receiveTimeout) !== undefined;
    const delays = reads && !hasOwnLimit ? RETRY_DELAYS : [];
    const isForm = data instanceof FormData;
    const request: Omit<HttpRequest, "headers"> = {
      method,
      url: ApiConstants.apiBaseUrl + path + (method === "GET" ? queryOf(data) : ""),
      ...(method !== "GET" && { body: isForm ? data : JSON.stringify(data) }),
      connectTimeout: connectTimeout ?? TIME_LIMIT,
      sendTimeout: sendTimeout ?? TIME_LIMIT,
      receiveTimeout: receiveTimeout ?? TIME_LIMIT,
    };
    for (let attempt = 0; ; attempt++) {
      const headers = await requestHeaders();
      // The type of a form names its boundary, which only the device knows.
      if (!isForm) headers["Content-Type"] = "application/json";
      try {
        return await platform.http.send({ ...request, headers });
      } catch (error) {
        if (error instanceof HttpFailure && error.kind === "connectionError") void connection.look();
        const delay = delays[attempt];
        if (delay === undefined || !(error instanceof HttpFailure && retried.includes(error.kind))) throw error;
        platform.log(`⏳ ${delay}ms 后重试: ${method} ${path}, ${error.kind}`);
        await platform.clock.wait(delay);
      }
    }
  }
}

/** A list stands in a query as its field repeated; what is not given is left out. */
function queryOf(data: object): string {
  const fields = Object.entries(data).flatMap(([name, value]) =>
    [value].flat().flatMap((item) => (item === undefined || item === null ? [] : [[name, String(item)]])),
  );
  return fields.length ? `?${new URLSearchParams(fields)}` : "";
}

export const dioClient = new DioClient();
