import { makeAutoObservable } from "mobx";

/** One at a time: a second tap while the first is at work does nothing. */
export class Once {
  isBusy = false;

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  async run<Result>(action: () => Promise<Result>): Promise<Result | undefined> {
    if (this.isBusy) return undefined;
    this.isBusy = true;
    try {
      return await action();
    } finally {
      this.isBusy = false;
    }
  }
}
