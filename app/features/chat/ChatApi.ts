import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { ChatModel, type ChatQuestion, ChatRecord, type Reply, readReply } from "#contract/chat.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { z } from "#contract/zod.ts";

const REPLY_LIMIT = 240_000;

const WholeReply = z.string().transform(readReply);

export const ChatApi = {
  /** Asks a question; `onReply` hears the answer as it grows. */
  chatStream: (
    question: ChatQuestion,
    onReply: (reply: Reply) => void,
    signal: AbortSignal,
  ): Promise<HttpResult<Reply>> =>
    dioClient.request(true, "/ai/chat/stream", {
      method: "POST",
      data: { ...question, supportMarkdown: true, stream: true },
      answer: WholeReply,
      onText: (soFar) => onReply(readReply(soFar)),
      signal,
      ...{ connectTimeout: REPLY_LIMIT, sendTimeout: REPLY_LIMIT, receiveTimeout: REPLY_LIMIT },
    }),

  /** Newest first; later pages up to the message that the first one began with. */
  getHistory: (archiveId: string, pageNum: number, pageSize: number, until?: string) =>
    dioClient.request(true, path`/ai/getHistory/${archiveId}`, {
      data: { pageNum, pageSize, until },
      reads: true,
      answer: z.array(ChatRecord),
    }),

  /** Who answers beside the program. */
  model: () => dioClient.request(true, "/ai/model", { reads: true, answer: ChatModel }),

  questionList: (num: number) =>
    dioClient.request(false, "/sys/recom/question/list", {
      data: { type: 1, num },
      reads: true,
      answer: z.array(z.coerce.string()),
    }),
};
