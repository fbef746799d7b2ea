import { type ChatRecord, questionsIn } from "#contract/chat.ts";

/** One bubble. */
export interface ChatMessage {
  readonly id: string;
  /** Names the question, and the answer to it. */
  readonly key: string;
  readonly role: "user" | "ai";
  readonly content: string;
  readonly thinkingContent: string;
  readonly recomQuestions: readonly string[];
  /** `failed` tells why there is no answer. That and what is `unfinished` can be asked for again. */
  readonly state: "loading" | "growing" | "ready" | "unfinished" | "failed";
}

const QUESTION = 2;

export const messageOf = ({ id, key, type, content, thinkingContent, recomQuestion }: ChatRecord): ChatMessage => ({
  id,
  key,
  role: type === QUESTION ? "user" : "ai",
  content: content.trim(),
  thinkingContent: thinkingContent.trim(),
  recomQuestions: type === QUESTION ? [] : questionsIn(recomQuestion),
  state: "ready",
});
