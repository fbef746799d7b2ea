import { type DioClient, dioClient } from "#app/core/http/DioClient.ts";
import type { HttpResult } from "#contract/HttpResult.ts";

const PATH = "/explain/get";

/** Fetches explanation texts. Nothing means that there is no text; a failed request is an error. */
export class LearnTipService {
  constructor(private readonly client: DioClient = dioClient) {}

  async getExplain(data: string, type: string): Promise<string | undefined> {
    return textOf(await this.client.request(true, PATH, { data: { type, data, hasStyle: 0 }, reads: true }));
  }

  /** Servers that know only the older question get the legacy form of it. */
  async getQimenExplain(payload: object, legacyPayload: object): Promise<string | undefined> {
    const data = { type: "qimen", data: payload, hasStyle: 0 };
    const result = await this.client.request(true, PATH, { method: "POST", data, reads: true });
    const isOld = !result.success && (result.httpStatusCode === 404 || result.httpStatusCode === 405);
    return isOld ? this.getExplain(JSON.stringify(legacyPayload), "qimen") : textOf(result);
  }
}

function textOf({ success, msg, data }: HttpResult): string | undefined {
  if (!success) throw new Error(msg);
  return typeof data === "string" ? data : undefined;
}
