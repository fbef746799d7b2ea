import { PushMessage } from "#contract/push.ts";

type Fields = Readonly<Record<string, unknown>>;

/**
 * What a notification tells, however the device wraps it: as text or JSON, or within another message that has an id and a
 * time of its own. Nothing where it says nothing.
 */
export function readPush(raw: unknown): PushMessage | undefined {
  const { payload, payloadMsg, ...outer } = fieldsOf(raw) ?? { content: typeof raw === "string" ? raw : "" };
  const given = payload ?? payloadMsg;
  const inner = fieldsOf(given) ?? fieldsOf(outer.content);
  const { messageId, title, createTime } = outer;
  const push = PushMessage.parse(
    inner ? { messageId, title, createTime, ...inner } : { ...outer, content: given ?? outer.content },
  );
  if (!(push.title || push.content || push.messageId || push.archiveId)) return undefined;
  return { ...push, title: push.title || push.content, content: push.content || push.title };
}

function fieldsOf(value: unknown): Fields | undefined {
  if (typeof value !== "string")
    return Object(value) === value && !Array.isArray(value) ? (value as Fields) : undefined;
  try {
    return typeof JSON.parse(value) === "string" ? undefined : fieldsOf(JSON.parse(value));
  } catch {
    return undefined;
  }
}
