import { makeAutoObservable, reaction } from "mobx";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import { Answers, type Question } from "./Answers.ts";

/** What a question was answered. */
export interface Told<Asked, Answer> {
  readonly asked: Asked;
  readonly answer: Answer;
}

/** So long an old answer can be seen beside a new question. */
const PATIENCE = 300;

/** Asks the server about what is in sight. What it told before holds the place until everything new is there. */
export class Inquiry<Answer, Asked extends Question<Answer> = Question<Answer>> {
  told: readonly Told<Asked, Answer>[] | undefined;
  hasFailed = false;
  /** Nobody should read any more what was told before. */
  isOverdue = false;
  private toldKey: string | undefined;
  private patience: Cancel | undefined;
  private readonly answers = new Answers();

  constructor(private readonly questions: () => readonly Asked[]) {
    makeAutoObservable<this, "questions" | "patience">(
      this,
      { questions: false, load: false, patience: false },
      { deep: false },
    );
  }

  get isLoading(): boolean {
    return this.toldKey !== this.key && !this.hasFailed;
  }

  /** Keeps asking as what is in sight changes, until the function that it returns is called. */
  follow(): () => void {
    return reaction(() => this.key, this.load, { fireImmediately: true });
  }

  readonly load = async () => {
    const { key } = this;
    const asked = this.questions();
    this.hasFailed = false;
    this.patience ??= platform.clock.after(PATIENCE, () => this.loseSight());
    await this.answers.load(asked);
    if (key !== this.key) return;
    const told = asked.map((question) => ({ asked: question, answer: this.answers.answerTo(question) }));
    if (told.every((each): each is Told<Asked, Answer> => each.answer !== undefined)) {
      this.told = told;
      this.toldKey = key;
    } else this.hasFailed = true;
    this.patience?.();
    this.patience = undefined;
    this.isOverdue = false;
  };

  private loseSight() {
    this.isOverdue = true;
  }

  private get key(): string {
    return this.questions()
      .map(({ key }) => key)
      .join();
  }
}
