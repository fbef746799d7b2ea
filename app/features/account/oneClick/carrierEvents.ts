import { failure, type OneClickLoginResult } from "./OneClickLoginResult.ts";
import type { PreLoginResult } from "./PreLoginResult.ts";

/** The operators' libraries differ in names and nesting; these functions read what all of them say. */
type Fields = Readonly<Record<string, unknown>>;

/** A map, or the JSON text of one; anything else has no fields. */
export function fieldsOf(value: unknown): Fields {
  if (typeof value === "string" && value.trimStart().startsWith("{")) {
    try {
      return fieldsOf(JSON.parse(value));
    } catch {
      return {};
    }
  }
  return typeof value === "object" && value !== null && !Array.isArray(value) ? (value as Fields) : {};
}

const textOf = (value: unknown) => (value === undefined || value === null ? undefined : String(value));

export const succeeded = ({ isSuccess, code }: Fields) => isSuccess === true || String(code) === "30000";

/** The operator as a successful start of the library names it. */
export const operatorIn = (event: Fields) => textOf(event.operator);

/** What the outcome of a pre-login says, wherever it says it. */
export function preLoginIn(event: Fields): PreLoginResult {
  const nested = [event.msg, event.data, event.result].map(fieldsOf);
  const all = [event, ...nested.flatMap((fields) => [fields, fieldsOf(fields.data)])].map(preLoginOf);
  const first = (key: keyof PreLoginResult) => all.map((found) => found[key]).find(Boolean);
  return { number: first("number") ?? "", slogan: first("slogan") ?? "", operator: first("operator") };
}

/** The fields of one map, under either of their names. */
export const preLoginOf = (fields: Fields): PreLoginResult => ({
  number: textOf(fields.number) || (textOf(fields.pn) ?? ""),
  slogan: textOf(fields.slogan) ?? "",
  privacyName: textOf(fields.privacyName) || textOf(fields.term),
  privacyUrl: textOf(fields.privacyUrl) || textOf(fields.link),
  operator: textOf(fields.operator),
});

export function loginIn(event: Fields): OneClickLoginResult {
  const code = textOf(event.code) ?? "-1";
  if (!succeeded(event)) return failure(code, textOf(event.msg) || "登录失败");
  const message = fieldsOf(event.msg);
  const sources = [event, fieldsOf(message.data), message];
  const first = (key: string) => sources.map((fields) => textOf(fields[key])).find(Boolean);
  const token = first("token");
  return token ? { success: true, token, gyuid: first("gyuid") } : failure(code, "获取 token 失败");
}
