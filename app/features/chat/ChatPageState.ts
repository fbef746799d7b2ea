import { makeAutoObservable } from "mobx";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { locator } from "#app/core/locator.ts";
import { outliveReload } from "#app/core/outliveReload.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { Cancel } from "#app/platform/clock.ts";
import type { Archive } from "#contract/archive.ts";
import { LONGEST_QUESTION } from "#contract/chat.ts";
import { GONE } from "#contract/HttpResult.ts";
import { EarthBranch } from "#engines/kairal/index.ts";
import { Answering } from "./talk/Answering.ts";
import type { ChatMessage } from "./talk/ChatMessage.ts";
import { Conversation } from "./talk/Conversation.ts";

/** The talk with 小岚师兄 about one record, and the way to another one. */
export class ChatPageState {
  conversation: Conversation;
  readonly answering = new Answering();
  person: Archive | undefined;
  input = "";
  private readonly latestPerson = new Latest();
  private readonly choosing = new Once();
  private readonly asking = new Once();
  private readonly forget: Cancel;

  constructor(
    private readonly page: Page,
    private archiveId: string,
    question: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    this.conversation = this.talkAbout(archiveId);
    this.forget = outliveReload(
      "chat",
      () => this.input || undefined,
      (typed: string) => this.write(typed),
    ).forget;
    void this.open(question.slice(0, LONGEST_QUESTION));
  }

  /** That of the record's year. */
  get animal(): string {
    return this.person ? EarthBranch.fromName(this.person.diZhi.charAt(0)).getZodiac().getName() : "";
  }

  write(text: string) {
    this.input = text;
  }

  readonly send = async () => {
    const question = this.input.trim();
    if (!question || this.conversation.isSending || this.asking.isBusy) return;
    this.input = "";
    await this.ask(question);
  };

  readonly ask = (question: string) =>
    this.asking.run(async () => {
      const { conversation } = this;
      await this.answering.decide();
      if (!this.page.isOpen || conversation !== this.conversation) return;
      // A greeting that has begun meanwhile is heard out first.
      if (conversation.isSending) this.write(question);
      else void conversation.ask(question);
    });

  readonly retry = (message: ChatMessage) => void this.conversation.retry(message);

  readonly reload = () => void this.conversation.history.loadFirst().then(() => this.greet());

  readonly choose = () =>
    this.choosing.run(async () => {
      const { archiveId } = this;
      const parameters = { compositeStorage: "chatAI", archiveId };
      const chosen = await locator.get(Navigator).push<string>("/archive/select", { parameters });
      if (!chosen || chosen === archiveId) return;
      this.conversation.dispose();
      this.archiveId = chosen;
      this.conversation = this.talkAbout(chosen);
      this.person = undefined;
      await this.open("");
    });

  dispose() {
    this.forget();
    this.conversation.dispose();
    this.latestPerson.drop();
  }

  private async open(question: string) {
    // A reload does not ask again.
    this.page.remember({ archiveId: this.archiveId, question: "" });
    void this.loadPerson();
    if (question) await this.ask(question);
    else await this.greet();
  }

  private readonly talkAbout = (archiveId: string) =>
    new Conversation(archiveId, (reason) => {
      this.page.missing = reason;
    });

  private async loadPerson() {
    const answer = await this.latestPerson.of(InfoApi.getArchiveById(this.archiveId));
    if (answer?.data) this.person = answer.data;
    if (answer?.code === GONE) this.page.missing = answer.msg;
  }

  /** Whoever has never talked about this record is spoken to. */
  private async greet() {
    const { conversation } = this;
    const isKnown = await conversation.isReady();
    if (isKnown && conversation === this.conversation && !conversation.messages.length) void conversation.ask("");
  }
}
