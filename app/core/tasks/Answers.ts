import { makeObservable, observableRef } from "mobx";
import type { HttpResult } from "#contract/HttpResult.ts";

/** Something to ask the server. */
export interface Question<Answer> {
  /** Equal questions have equal keys. */
  readonly key: string;
  ask(): Promise<HttpResult<Answer>>;
}

/**
 * What the server has told. Equal questions share a request, and only successes are kept: whatever failed is asked
 * again next time.
 */
export class Answers {
  private known: ReadonlyMap<string, unknown> = new Map();
  private readonly running = new Map<string, Promise<void>>();

  constructor() {
    makeObservable<this, "known">(this, { known: observableRef });
  }

  answerTo<Answer>({ key }: Question<Answer>): Answer | undefined {
    return this.known.get(key) as Answer | undefined;
  }

  /** An answer that is known already: it answers this question too. */
  keep<Answer>({ key }: Question<Answer>, answer: Answer) {
    this.known = new Map(this.known).set(key, answer);
  }

  /** Asks what is not known yet, or everything anew. An old answer stays until the new one is there. */
  async load(questions: readonly Question<unknown>[], { anew = false } = {}) {
    const open = questions.filter(({ key }) => anew || !this.known.has(key));
    await Promise.all(open.map((question) => this.running.get(question.key) ?? this.ask(question)));
  }

  /** Also drops what is on its way. */
  forget() {
    this.known = new Map();
    this.running.clear();
  }

  private ask({ key, ask }: Question<unknown>): Promise<void> {
    const asked = ask().then(({ success, data }) => {
      if (this.running.get(key) !== asked) return;
      this.running.delete(key);
      if (success) this.keep({ key, ask }, data);
    });
    this.running.set(key, asked);
    return asked;
  }
}
