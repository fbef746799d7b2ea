import type { HttpResult } from "#contract/HttpResult.ts";

/** The session that a login was answered with. */
export function sessionIn({ success, data }: HttpResult): string | undefined {
  const { sessionId } = Object(data) as { sessionId?: unknown };
  return success && typeof sessionId === "string" && sessionId ? sessionId : undefined;
}
