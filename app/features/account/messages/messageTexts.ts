import { t } from "#app/core/i18n/t.ts";

type Fields = Readonly<Record<string, unknown>>;

/** What a message shows, read from whatever the server wrote into it. */
export interface MessageTexts {
  title: string;
  archiveName: string;
  wxName: string;
  preview: string;
  /** The record that the message is about; empty when there is none. */
  archiveId: string;
  date: string;
}

export function textsOf(message: Fields): MessageTexts {
  const content = contentOf(message.content);
  return {
    title: t(field(content, "title") || field(message, "title") || "新增邀请填写档案"),
    archiveName: field(content, "archiveName", "name", "archive_name"),
    wxName: field(content, "wxName", "wxNickname", "nickName", "nickname", "wx_nickname"),
    preview: t(field(content, "content", "text", "desc", "body", "message", "detail") || plainText(message.content)),
    archiveId: field(content, "archiveId") || field(message, "archiveId"),
    date: dateOf(field(message, "createTime")),
  };
}

/** The whole text of a message on its own page. */
export const bodyOf = ({ preview, archiveName, wxName }: MessageTexts): string =>
  preview ||
  [archiveName && `${t("档案名")}：${archiveName}`, wxName && `${t("微信昵称")}：${wxName}`].filter(Boolean).join("\n");

/** A whole number, whether it came as one or as a text; 0 otherwise. */
export function integerOf(value: unknown): number {
  if (typeof value === "number") return Math.trunc(value) || 0;
  return /^\s*[+-]?\d+\s*$/.test(String(value)) ? Number(value) : 0;
}

/** The content comes as a map, as the JSON text of one or as plain text. */
function contentOf(content: unknown): Fields {
  if (typeof content !== "string") return isMap(content) ? content : {};
  try {
    const decoded: unknown = JSON.parse(content);
    return isMap(decoded) ? decoded : {};
  } catch {
    return {};
  }
}

const isMap = (value: unknown): value is Fields => typeof value === "object" && value !== null && !Array.isArray(value);

/** The first of the names that holds a text. */
const field = (fields: Fields, ...names: string[]): string =>
  names.map((name) => String(fields[name] ?? "").trim()).find((text) => text && text !== "null") ?? "";

const plainText = (content: unknown): string =>
  typeof content === "string" && !/^\s*[{[]/.test(content) ? content.trim() : "";

/** 2025-3-5 10:20 is shown as 2025.03.05, a text without a date as it is. */
function dateOf(time: string): string {
  const [, year, month = "", day = ""] = /(\d{4})[-/.](\d{1,2})[-/.](\d{1,2})/.exec(time) ?? [];
  return year ? `${year}.${month.padStart(2, "0")}.${day.padStart(2, "0")}` : time;
}
