import { makeAutoObservable } from "mobx";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import type { HttpResult } from "#contract/HttpResult.ts";

export interface AlmanacQuestion<Answer> {
  /** Equal questions have equal keys. */
  readonly key: string;
  ask(): Promise<HttpResult<Answer>>;
}

/**
 * What the server has told about days. Equal questions share a request, and only successes are kept: whatever failed
 * is asked again next time.
 */
export class AlmanacAnswers {
  private known: ReadonlyMap<string, unknown> = new Map();
  private readonly running = new Map<string, Promise<void>>();

  constructor() {
    makeAutoObservable<this, "running">(this, { running: false, answerTo: false }, { deep: false });
    locator.get(AuthController).onSessionChange(() => this.clear());
  }

  answerTo<Answer>({ key }: AlmanacQuestion<Answer>): Answer | undefined {
    return this.known.get(key) as Answer | undefined;
  }

  /** Asks what is not known yet, or everything anew. An old answer stays until the new one is there. */
  async load(questions: readonly AlmanacQuestion<unknown>[], { anew = false } = {}) {
    const open = questions.filter(({ key }) => anew || !this.known.has(key));
    await Promise.all(open.map((question) => this.running.get(question.key) ?? this.ask(question)));
  }

  private ask({ key, ask }: AlmanacQuestion<unknown>): Promise<void> {
    const asked = ask().then(({ success, data }) => {
      // After a change of session it is an answer to somebody else.
      if (this.running.get(key) !== asked) return;
      this.running.delete(key);
      if (success) this.known = new Map(this.known).set(key, data);
    });
    this.running.set(key, asked);
    return asked;
  }

  private clear() {
    this.known = new Map();
    this.running.clear();
  }
}
