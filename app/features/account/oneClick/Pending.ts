import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";

/** An answer that comes by a callback. Only the first one counts; when none comes in time, `late` gives one. */
export class Pending<Answer> {
  readonly answer: Promise<Answer>;
  private resolve: (answer: Answer) => void = () => {};
  private readonly cancel: Cancel;

  constructor(timeLimit: number, late: () => Answer) {
    this.answer = new Promise((resolve) => {
      this.resolve = resolve;
    });
    this.cancel = platform.clock.after(timeLimit, () => this.settle(late()));
  }

  settle(answer: Answer) {
    this.cancel();
    this.resolve(answer);
  }
}
