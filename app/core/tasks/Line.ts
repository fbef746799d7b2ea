/** One after the other, whatever became of the one before. */
export class Line {
  private last: Promise<unknown> = Promise.resolve();

  add<Result>(task: () => Promise<Result>): Promise<Result> {
    const done = this.last.then(task);
    this.last = done.catch(() => {});
    return done;
  }

  /** Ends when everything that stands in the line now has ended. */
  get empty(): Promise<unknown> {
    return this.last;
  }
}
