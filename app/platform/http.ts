import { type Cancel, clock } from "./clock.ts";

export interface HttpRequest {
  method: string;
  /** With its query. */
  url: string;
  headers: Record<string, string>;
  body?: string | FormData;
  /** Time limits in milliseconds, each for its own stretch of the way. */
  connectTimeout: number;
  sendTimeout: number;
  receiveTimeout: number;
  /** Hears all of the answer that has come, each time that more of it comes. */
  onText?: ((soFar: string) => void) | undefined;
  /** Gives the request up. */
  signal?: AbortSignal | undefined;
}

export interface HttpAnswer {
  status: number;
  text: string;
}

export type HttpFailureKind =
  | "connectTimeout"
  | "sendTimeout"
  | "receiveTimeout"
  | "transformTimeout"
  | "connectionError"
  | "badCertificate"
  | "badResponse"
  | "cancelled"
  | "unknown";

/** Why there is no usable answer. */
export class HttpFailure extends Error {
  constructor(
    readonly kind: HttpFailureKind,
    { status, cause }: { status?: number; cause?: unknown } = {},
  ) {
    super(kind, { cause });
    this.status = status;
  }

  /** Of the answer, when there was one. */
  readonly status: number | undefined;
}

export interface Http {
  /** Yields the answer whatever its status; rejects with an `HttpFailure` when none came. */
  send(request: HttpRequest): Promise<HttpAnswer>;
}

/** Whether the page is being left, by a reload too. Tests without a browser load this file and leave no page. */
let isLeaving = false;
for (const event of ["pagehide", "pageshow"])
  globalThis.addEventListener?.(event, () => {
    isLeaving = event === "pagehide";
  });

/** Not `fetch`: that one does not tell when a request has been sent, which the separate time limits need. */
export const http: Http = {
  send: (request) => (isLeaving ? sendLast(request) : send(request)),
};

/** The only kind of request that outlives its page. */
async function sendLast({ method, url, headers, body }: HttpRequest): Promise<HttpAnswer> {
  try {
    const answer = await fetch(url, { method, headers, body: body ?? null, keepalive: true });
    return { status: answer.status, text: await answer.text() };
  } catch {
    throw new HttpFailure("connectionError");
  }
}

const send = (asked: HttpRequest): Promise<HttpAnswer> =>
  new Promise((resolve, reject) => {
    const { method, url, headers, body, connectTimeout, sendTimeout, receiveTimeout, onText, signal } = asked;
    const request = new XMLHttpRequest();
    let stop: Cancel = () => {};
    const fail = (kind: HttpFailureKind) => {
      stop();
      reject(new HttpFailure(kind));
    };
    const allow = (milliseconds: number, kind: HttpFailureKind) => {
      stop();
      stop = clock.after(milliseconds, () => {
        fail(kind);
        request.abort();
      });
    };
    const receive = () => allow(receiveTimeout, "receiveTimeout");

    request.open(method, url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.upload.onprogress = () => allow(sendTimeout, "sendTimeout");
    request.upload.onload = receive;
    request.onprogress = () => {
      receive();
      onText?.(request.responseText);
    };
    request.onload = () => {
      stop();
      resolve({ status: request.status, text: request.responseText });
    };
    request.onerror = () => fail("connectionError");
    request.onabort = () => fail("cancelled");
    if (signal?.aborted) return fail("cancelled");
    signal?.addEventListener("abort", () => request.abort(), { once: true });

    // Nothing tells when a request without a body has found its server: finding it is hardly ever what takes long.
    if (body === undefined) allow(Math.max(connectTimeout, receiveTimeout), "receiveTimeout");
    else allow(connectTimeout, "connectTimeout");
    request.send(body ?? null);
  });
