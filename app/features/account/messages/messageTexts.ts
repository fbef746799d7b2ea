import { t } from "#app/core/i18n/t.ts";
import type { Message, MessageContent } from "#contract/message.ts";
import { twoDigits } from "#engines/civilCalendar/index.ts";

export const titleOf = ({ content }: Message): string => t(content.title || "新增邀请填写档案");

/** The whole text of a message on its own page. */
export const bodyOf = ({ content, archiveName, wxName }: MessageContent): string =>
  t(content) ||
  [archiveName && `${t("档案名")}：${archiveName}`, wxName && `${t("微信昵称")}：${wxName}`].filter(Boolean).join("\n");

/** 2025-3-5 10:20 is shown as 2025.03.05, a text without a date as it is. */
export function dateOf({ createTime }: Pick<Message, "createTime">): string {
  const [, year, month = "", day = ""] = /(\d{4})[-/.](\d{1,2})[-/.](\d{1,2})/.exec(createTime) ?? [];
  return year ? `${year}.${twoDigits(month)}.${twoDigits(day)}` : createTime.trim();
}
