import type { Http, HttpAnswer, HttpRequest } from "./http.ts";

export interface SentRequest {
  method: string;
  path: string;
  query: Record<string, string | string[]>;
  headers: Record<string, string>;
  /** Decoded, or the form itself. */
  body: unknown;
  onText?: HttpRequest["onText"];
  signal?: HttpRequest["signal"];
}

export interface FakeHttp extends Http {
  /** Every request so far, in order. */
  readonly sent: SentRequest[];
}

const isEnvelope = (value: unknown) => typeof value === "object" && value !== null && "code" in value && "msg" in value;

/**
 * A server for tests. It answers each path with its data, or with what its function yields; a whole envelope goes
 * out as it is, a text to whoever reads while it comes, and a function may throw an `HttpFailure`.
 */
export function fakeHttp(answers: Record<string, unknown> = {}): FakeHttp {
  const sent: SentRequest[] = [];
  return {
    sent,
    async send({ method, url, headers, body, onText, signal }): Promise<HttpAnswer> {
      const { pathname: path, searchParams } = new URL(url, "http://server");
      const query = Object.fromEntries(
        [...new Set(searchParams.keys())].map((name) => {
          const values = searchParams.getAll(name);
          return [name, values.length === 1 ? (values[0] ?? "") : values];
        }),
      );
      const request: SentRequest = {
        ...{ method, path, query, headers, body: typeof body === "string" ? JSON.parse(body) : body },
        ...(onText && { onText, signal }),
      };
      sent.push(request);
      const answer = answers[path];
      const data = await (typeof answer === "function" ? answer(request) : answer);
      if (onText && typeof data === "string") return { status: 200, text: data };
      const envelope = isEnvelope(data)
        ? data
        : path in answers
          ? { code: 200, success: true, msg: "", data }
          : { code: 404, success: false, msg: "此功能尚未提供", data: null };
      return { status: 200, text: JSON.stringify(envelope) };
    },
  };
}
