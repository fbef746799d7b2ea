import { makeAutoObservable, reaction } from "mobx";
import { Answers, type Question } from "./Answers.ts";

/** What a question was answered. */
export interface Told<Asked, Answer> {
  readonly asked: Asked;
  readonly answer: Answer;
}

/** Asks the server about what is in sight. What it told before stays until everything new is there. */
export class Inquiry<Answer, Asked extends Question<Answer> = Question<Answer>> {
  told: readonly Told<Asked, Answer>[] | undefined;
  hasFailed = false;
  private toldKey: string | undefined;
  private readonly answers = new Answers();

  constructor(private readonly questions: () => readonly Asked[]) {
    makeAutoObservable<this, "questions">(this, { questions: false, load: false }, { deep: false });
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
    await this.answers.load(asked);
    if (key !== this.key) return;
    const told = asked.map((question) => ({ asked: question, answer: this.answers.answerTo(question) }));
    if (told.every((each): each is Told<Asked, Answer> => each.answer !== undefined)) {
      this.told = told;
      this.toldKey = key;
    } else this.hasFailed = true;
  };

  private get key(): string {
    return this.questions()
      .map(({ key }) => key)
      .join();
  }
}
