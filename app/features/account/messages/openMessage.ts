import { AppController } from "#app/core/AppController.ts";
import { MessageApi } from "#app/core/api/MessageApi.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { DetailNavigationService } from "#app/features/detail/index.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import type { Message } from "#contract/message.ts";
import { bodyOf, dateOf, titleOf } from "./messageTexts.ts";
import { readPush } from "./readPush.ts";

export const ARCHIVE = 1;
export const REMINDER = 2;

/** Opens what a message is about: a record, or its own text. */
export async function openMessage(message: Message) {
  const { type, content } = message;
  if (type === ARCHIVE && content.archiveId) {
    if (await DetailNavigationService.ensureArchiveAvailable(content.archiveId))
      DetailNavigationService.goToDetailFromTip(content.archiveId);
  } else if (type === REMINDER) {
    const argument = { title: titleOf(message), date: dateOf(message), content: bodyOf(content) };
    void locator.get(Navigator).push("/message/detail", { argument });
  }
}

/** From outside the list. What cannot be had any more leads to the others. */
export async function openMessageById(id: string) {
  const { data, code } = await MessageApi.readById(id);
  void locator.get(AppController).fetchUnreadMessageCount();
  if (data) await openMessage(data);
  // Who turned back from the login page is left alone.
  else if (code !== EXPIRED) void locator.get(Navigator).push("/message");
}

/** Opens what a tapped notification tells of. One that only brings texts shows them. */
export async function openPush(raw: unknown) {
  const push = readPush(raw);
  if (!push) return;
  const { type, messageId, archiveId, title, content, createTime } = push;
  if (messageId) await openMessageById(messageId);
  else if (type === "invitation" && archiveId) DetailNavigationService.goToDetailFromTip(archiveId);
  else if (type === "reminder") {
    const argument = { title, date: dateOf({ createTime }), content };
    void locator.get(Navigator).push("/message/detail", { argument });
  }
}
