import { z } from "#contract/zod.ts";

/** 1 concerns a birth record and opens it, 2 is a text to read. */
export const MessageType = z.literal([1, 2]);
export type MessageType = z.infer<typeof MessageType>;

export const MessageListRequest = z.object({
  type: z.coerce.number().pipe(MessageType).optional(),
  pageNum: z.coerce.number().int().min(1).default(1),
  pageSize: z.coerce.number().int().min(1).max(100).default(20),
});

export interface Message {
  id: number;
  type: MessageType;
  /** 0 unread, 1 read. */
  readStatus: 0 | 1;
  content: MessageContent;
  /** yyyy-MM-dd HH:mm:ss in Beijing time. */
  createTime: string;
}

export interface MessageContent {
  title: string;
  content?: string;
  archiveId?: string;
  archiveName?: string;
}

export interface UnreadCounts {
  all: number;
  archive: number;
  reminder: number;
}
