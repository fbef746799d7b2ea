import { makeAutoObservable } from "mobx";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { Answers } from "#app/core/tasks/Answers.ts";

/** One of several names, with what tradition says of it. Another name never stands over this one's text. */
export class ExplainedChoice {
  hasFailed = false;
  private readonly answers = new Answers();

  constructor(
    private readonly type: "xiJi" | "geJu" | "shiShenZuHe",
    public name: string,
    /** The text of the first name, where it is known. */
    private readonly first?: { readonly name: string; readonly text: string },
  ) {
    makeAutoObservable(this, {}, { deep: false });
  }

  /** Undefined while it is not there. */
  get text(): string | undefined {
    if (this.name === this.first?.name) return this.first.text;
    return this.answers.answerTo(this.question);
  }

  choose(name: string) {
    this.name = name;
    return this.load();
  }

  async load() {
    const { name } = this;
    this.hasFailed = false;
    if (this.text !== undefined || !name) return;
    await this.answers.load([this.question]);
    if (name === this.name) this.hasFailed = this.text === undefined;
  }

  private get question() {
    const { type, name } = this;
    return { key: name, ask: () => InfoApi.getExplain({ type, data: name }) };
  }
}
