import { makeAutoObservable, when } from "mobx";
import { outliveReload } from "#app/core/outliveReload.ts";
import { PagedList } from "#app/core/PagedList.ts";
import { randomUuid } from "#app/core/randomUuid.ts";
import type { Cancel } from "#app/platform/clock.ts";
import type { Reply } from "#contract/chat.ts";
import { GONE, type HttpResult } from "#contract/HttpResult.ts";
import { ChatApi } from "../ChatApi.ts";
import { type ChatMessage, messageOf } from "./ChatMessage.ts";

const PAGE = 10;

/** The talk about one record: what was said before, and then what is said now. */
export class Conversation {
  readonly history: PagedList<ChatMessage>;
  /** Of this visit, the oldest first. */
  private spoken: readonly ChatMessage[] = [];
  /** The newest message when the history was first asked for. */
  private until: string | undefined;
  private reply: AbortController | undefined;
  private readonly forget: Cancel;

  constructor(
    private readonly archiveId: string,
    /** Hears why there is no such record. */
    private readonly onGone: (reason: string) => void,
  ) {
    makeAutoObservable<this, "until" | "onGone">(this, { until: false, onGone: false }, { deep: false });
    this.history = new PagedList((pageNum, pageSize) => this.askHistory(pageNum, pageSize), PAGE);
    this.forget = outliveReload(
      `chat ${archiveId}`,
      () => (this.unanswered.length ? this.unanswered : undefined),
      (questions: readonly ChatMessage[]) => {
        this.spoken = questions.flatMap((each) => [each, { ...blank(each.key), state: "unfinished" }]);
      },
    ).forget;
  }

  /** All that is known, the oldest first. */
  get messages(): readonly ChatMessage[] {
    const keys = new Set(this.spoken.map(({ key }) => key));
    // A question that was asked while the history was on its way may stand there already.
    const before = this.history.items.filter(({ key }) => !keys.has(key)).toReversed();
    const last = before.at(-1);
    return last?.role === "user" && !this.spoken.length
      ? [...before, { ...blank(last.key), state: "unfinished" }]
      : [...before, ...this.spoken];
  }

  get isSending(): boolean {
    return this.reply !== undefined;
  }

  /** Resolves when it is known what was said before; false when that failed. */
  async isReady(): Promise<boolean> {
    await when(() => !this.history.isLoading);
    return !this.history.hasFailed;
  }

  /** An empty question asks for a greeting. */
  ask(question: string): Promise<void> {
    if (this.isSending) return Promise.resolve();
    const key = randomUuid();
    if (question)
      this.spoken = [...this.spoken, { ...blank(key), id: `${key}?`, role: "user", content: question, state: "ready" }];
    this.spoken = [...this.spoken, blank(key)];
    return this.receive(question, key);
  }

  /** Asks the same again: it stands in the history once. */
  retry({ key }: ChatMessage): Promise<void> {
    if (this.isSending) return Promise.resolve();
    const question = this.messages.find((each) => each.key === key && each.role === "user");
    const others = this.spoken.filter((each) => each.key !== key);
    this.spoken = [...others, ...(question ? [question] : []), blank(key)];
    return this.receive(question?.content ?? "", key);
  }

  dispose() {
    this.forget();
    this.history.dispose();
    this.reply?.abort();
  }

  /** Questions of this visit that may not have reached the server. */
  private get unanswered(): readonly ChatMessage[] {
    const waiting = new Set(this.spoken.filter(({ state }) => state !== "ready").map(({ key }) => key));
    return this.spoken.filter(({ key, role }) => role === "user" && waiting.has(key));
  }

  private async receive(message: string, key: string) {
    const reply = new AbortController();
    this.reply = reply;
    const onReply = (soFar: Reply) => this.show(key, soFar, soFar.thinking || soFar.answer ? "growing" : "loading");
    const result = await ChatApi.chatStream({ message, archiveId: this.archiveId, key }, onReply, reply.signal);
    if (reply.signal.aborted) return;
    this.reply = undefined;
    if (result.success) return this.show(key, result.data, result.data.isDone ? "ready" : "unfinished");
    // What has come of an answer stays, else its place tells why there is none.
    const current = this.spoken.find((each) => each.key === key && each.role === "ai");
    const answer = current?.content || result.msg;
    this.show(key, { thinking: "", answer, questions: [] }, current?.content ? "unfinished" : "failed");
  }

  private show(key: string, { thinking, answer, questions }: Omit<Reply, "isDone">, state: ChatMessage["state"]) {
    this.spoken = this.spoken.map((each) =>
      each.key === key && each.role === "ai"
        ? { ...each, content: answer.trim(), thinkingContent: thinking.trim(), recomQuestions: questions, state }
        : each,
    );
  }

  private async askHistory(pageNum: number, pageSize: number): Promise<HttpResult<ChatMessage[]>> {
    const result = await ChatApi.getHistory(this.archiveId, pageNum, pageSize, this.until);
    if (result.code === GONE) this.onGone(result.msg);
    if (!result.success) return result;
    this.until ??= result.data[0]?.id;
    const messages = result.data.map(messageOf);
    // What was asked before a reload may have been answered since.
    const answered = new Set(messages.filter(({ role }) => role === "ai").map(({ key }) => key));
    this.spoken = this.spoken.filter(({ key }) => !answered.has(key));
    return { ...result, data: messages };
  }
}

/** An answer that is still to come. */
const blank = (key: string): ChatMessage => ({
  ...{ id: `${key}!`, key, role: "ai", content: "", thinkingContent: "", recomQuestions: [], state: "loading" },
});
