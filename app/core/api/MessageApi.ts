import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { Message, UnreadCounts } from "#contract/message.ts";
import { integer, listOf } from "#contract/tolerant.ts";

/** What the server tells the member inside the app. */
export const MessageApi = {
  list: (type: number | undefined, pageNum: number, pageSize: number) =>
    dioClient.request(true, "/sys/message/list", {
      data: { type, pageNum, pageSize },
      reads: true,
      answer: listOf(Message),
    }),
  unReadNum: () => dioClient.request(false, "/sys/message/unReadNum", { reads: true, answer: integer }),
  unReadNums: () => dioClient.request(true, "/sys/message/unReadNums", { reads: true, answer: UnreadCounts }),
  /** Answers the message that it marks. */
  readById: (id: string) =>
    dioClient.request(true, path`/sys/message/read/${id}`, { answer: Message.nullable().catch(null) }),
  readAll: () => dioClient.request(true, "/sys/message/allRead", { showLoading: true }),
};
