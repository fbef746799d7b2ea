import { paging } from "#contract/paging.ts";
import { number, text } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** 1 concerns a birth record and opens it, 2 is a text to read. */
export const MessageType = z.literal([1, 2]);
export type MessageType = z.infer<typeof MessageType>;

export const MessageListRequest = z.object({
  type: z.coerce.number().pipe(MessageType).optional(),
  ...paging(20, 100),
});

type Fields = Readonly<Record<string, unknown>>;
const Fields = z.record(z.string(), z.unknown()).catch({});

/** What a message tells; what it does not say is empty. */
export interface MessageContent {
  title: string;
  content: string;
  archiveId: string;
  archiveName: string;
  /** Who filled in the record, as the messenger names them. */
  wxName: string;
}

/** A message to a member. Its content may also come as JSON or as plain text, and name its parts in several ways. */
export const Message = z
  .looseObject({
    id: text,
    /** Of later types nothing but the text is known. */
    type: number,
    /** 0 unread, 1 read. */
    readStatus: number,
    /** yyyy-MM-dd HH:mm:ss on the clock of whoever asks; in a push message, in Beijing. */
    createTime: text,
  })
  .transform(({ id, type, readStatus, createTime, ...rest }) => ({
    id,
    type,
    readStatus,
    createTime,
    content: contentOf(rest),
  }));
export type Message = Readonly<z.infer<typeof Message>>;

/** How many messages are unread. */
export const UnreadCounts = z.object({
  all: number,
  archive: number,
  reminder: number,
});
export type UnreadCounts = Readonly<z.infer<typeof UnreadCounts>>;

function contentOf({ content, title, archiveId }: Fields): MessageContent {
  const fields = Fields.parse(typeof content === "string" ? decoded(content) : content);
  const plain = typeof content === "string" && !/^\s*[{[]/.test(content) ? content : "";
  return {
    title: firstText(fields.title, title),
    content: firstText(...named(fields, "content", "text", "desc", "body", "message", "detail"), plain),
    archiveId: firstText(fields.archiveId, archiveId),
    archiveName: firstText(...named(fields, "archiveName", "name", "archive_name")),
    wxName: firstText(...named(fields, "wxName", "wxNickname", "nickName", "nickname", "wx_nickname")),
  };
}

const named = (fields: Fields, ...names: string[]) => names.map((name) => fields[name]);

const firstText = (...values: unknown[]): string =>
  values.map((value) => String(value ?? "").trim()).find((value) => value && value !== "null") ?? "";

function decoded(json: string): unknown {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
}
